import { type RefObject, useEffect, useRef } from 'react';

/**
 * Moves the focus to a button when it takes the place of another one, so that keyboards go on from
 * there. Nothing happens when it is there from the start.
 */
export function useFocusWhen(isThere: boolean, button: RefObject<HTMLElement | null>): void {
  const wasThere = useRef(isThere);
  useEffect(() => {
    if (isThere && !wasThere.current) button.current?.focus({ preventScroll: true });
    wasThere.current = isThere;
  }, [isThere, button]);
}
