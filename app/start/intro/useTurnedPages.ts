import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { clamp } from '../../base/interpolation';
import { scrollBehavior } from '../../common/motion/wantsStillness';

/**
 * Pages side by side that are turned by a finger, a button or the arrow keys, and fade on their way.
 * Gives what their element takes.
 */
export function useTurnedPages(count: number) {
  const pager = useRef<HTMLDivElement>(null);
  /** Between two pages while one is being turned. */
  const position = useRef(0);
  /** Set while a page is being turned: a second tap goes on from there. */
  const goal = useRef<number>(undefined);
  const [current, setCurrent] = useState(0);

  // Follows the finger: past React, since it runs on every frame.
  function follow(): void {
    if (!pager.current) return;
    position.current = pager.current.scrollLeft / pager.current.clientWidth;
    for (const [index, page] of [...pager.current.children].entries()) {
      const shown = Math.max(0, 1 - Math.abs(position.current - index));
      (page as HTMLElement).style.opacity = String(Math.max(0, (shown - 0.4) / 0.6));
    }
    setCurrent(Math.round(position.current));
    if (Math.abs(position.current - (goal.current ?? 0)) < 0.01) goal.current = undefined;
  }

  function turn(step: 1 | -1): void {
    if (!pager.current) return;
    goal.current = clamp((goal.current ?? current) + step, 0, count - 1);
    pager.current.scrollTo({
      left: goal.current * pager.current.clientWidth,
      behavior: scrollBehavior(),
    });
  }

  const onKey = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'ArrowRight' && event.key !== 'ArrowLeft') return;
    // The browser would scroll a little as well, and so end the turning half-way.
    event.preventDefault();
    turn(event.key === 'ArrowRight' ? 1 : -1);
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => onKey(event);
    addEventListener('keydown', listen);
    return () => removeEventListener('keydown', listen);
  }, []);

  // When the phone is turned, browsers leave the pages where they were, a little beside the middle.
  const keepPage = useEffectEvent(() => {
    const element = pager.current;
    if (element) element.scrollLeft = (goal.current ?? current) * element.clientWidth;
  });
  useEffect(() => {
    const resized = new ResizeObserver(() => keepPage());
    if (pager.current) resized.observe(pager.current);
    return () => resized.disconnect();
  }, []);

  const takeHold = () => {
    goal.current = undefined;
  };
  return {
    pager,
    position,
    current,
    turn,
    handlers: { onScroll: follow, onPointerDown: takeHold },
  };
}
