import { type Key, type RefObject, useEffect, useRef } from 'react';
import { scrollerOf } from './scrollerOf';
import { scrollToMiddle } from './scrollToMiddle';

/**
 * Gives the ref for the item that people look for when they come to a list: what was just added, or what plays. While
 * they see the list, nothing moves under their thumb.
 */
export function useStartAt<Item extends Element>(item: Key | undefined): RefObject<Item | null> {
  const element = useRef<Item>(null);
  const hasBegun = useRef(false);
  useEffect(() => {
    const { current } = element;
    if (item === undefined || !current) return;
    const isSeen = hasBegun.current && !current.closest('[inert]');
    hasBegun.current = true;
    if (!isSeen && !isInSight(current)) scrollToMiddle(current);
  }, [item]);
  return element;
}

/** Buttons may lie over the end of a list. */
function isInSight(element: Element): boolean {
  const around = scrollerOf(element).getBoundingClientRect();
  const { top, bottom, height } = element.getBoundingClientRect();
  return top >= around.top && bottom + height <= around.bottom;
}
