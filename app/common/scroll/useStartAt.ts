import { type Key, type RefObject, useEffect, useRef } from 'react';
import { scrollerOf } from './scrollerOf';
import { scrollToMiddle } from './scrollToMiddle';

/**
 * Gives the ref for the item that people look for when they come to a list: what was just added, or what plays. While
 * they see the list, nothing moves under their thumb.
 */
export function useStartAt<Item extends Element>(item: Key | undefined): RefObject<Item | null> {
  const element = useRef<Item>(null);
  const last = useRef<Key>(undefined);
  const hasBegun = useRef(false);
  useEffect(() => {
    const { current } = element;
    // What was just made may come into the list later.
    if (item === last.current || (item !== undefined && !current)) return;
    last.current = item;
    if (!current) return;
    const isSeen = hasBegun.current && !current.closest('[inert]');
    hasBegun.current = true;
    if (!isSeen && !isInSight(current)) scrollToMiddle(current);
  });
  return element;
}

/** Buttons may lie over the end of a list. */
function isInSight(element: Element): boolean {
  const around = scrollerOf(element).getBoundingClientRect();
  const { top, bottom, height } = element.getBoundingClientRect();
  return top >= around.top && bottom + height <= around.bottom;
}
