import { type RefObject, useLayoutEffect, useState } from 'react';

/** In the user's own letter size: with large letters, a phone has room for fewer cards. */
const CRAMPED_REM = 17;
const ROOMY_REM = 37.5;

export interface CardLayout {
  columns: number;
  /** What a card tells stands side by side. */
  isWide: boolean;
}

/** How cards stand in an element, which may be narrower than the window. */
export function useCardLayout(element: RefObject<Element | null>, isList: boolean): CardLayout {
  const [room, setRoom] = useState<'cramped' | 'phone' | 'tablet'>('phone');
  useLayoutEffect(() => {
    if (!element.current) return;
    // Larger letters make it higher, so that it is told of those as well.
    const observer = new ResizeObserver(([entry]) => {
      const letter = Number.parseFloat(getComputedStyle(document.documentElement).fontSize);
      const width = (entry?.contentRect.width ?? 0) / letter;
      setRoom(width < CRAMPED_REM ? 'cramped' : width < ROOMY_REM ? 'phone' : 'tablet');
    });
    observer.observe(element.current);
    return () => observer.disconnect();
  }, [element]);
  if (room === 'cramped') return { columns: 1, isWide: false };
  return { columns: (isList ? 1 : 2) + (room === 'tablet' ? 1 : 0), isWide: isList };
}
