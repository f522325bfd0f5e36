import { type RefObject, useLayoutEffect, useState } from 'react';

/** From here on, cards of a phone's size stand in more columns. */
const ROOMY_PIXELS = 600;

/** Whether an element is as wide as on a tablet. The window may be wider than the app in it. */
export function useRoom(element: RefObject<Element | null>): boolean {
  const [isRoomy, setRoomy] = useState(false);
  useLayoutEffect(() => {
    if (!element.current) return;
    const observer = new ResizeObserver(([entry]) => {
      if (entry) setRoomy(entry.contentRect.width >= ROOMY_PIXELS);
    });
    observer.observe(element.current);
    return () => observer.disconnect();
  }, [element]);
  return isRoomy;
}
