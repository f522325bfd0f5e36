import type { DOMAttributes, PointerEvent as ReactPointerEvent, RefObject } from 'react';
import { cancelPress } from '../button/cancelPress';

export interface SwipeAwayOptions {
  /** What moves with the finger. */
  target: RefObject<HTMLElement | null>;
  /** "sideways" goes both ways. */
  direction: 'sideways' | 'down';
  isDisabled?: boolean;
  /** Called once the target has left. */
  onAway: () => void;
}

const START_PIXELS = 8;
/** Pixels per millisecond: a quick flick counts however short it is. */
const FLICK_SPEED = 0.5;
/** How much of its size a slow swipe must push the target. */
const FAR_ENOUGH = 0.35;

/** Lets a finger or the mouse push something off the screen; let go early, it returns. */
export function useSwipeAway({
  target,
  direction,
  isDisabled = false,
  onAway,
}: SwipeAwayOptions): DOMAttributes<HTMLElement> {
  const isSideways = direction === 'sideways';
  const placeOf = (event: PointerEvent | ReactPointerEvent) =>
    isSideways ? event.clientX : event.clientY;

  function moveTo(element: HTMLElement, offset: number, transition: string): void {
    element.style.transition = transition;
    element.style.translate = isSideways ? `${offset}px` : `0 ${offset}px`;
  }

  async function letGo(element: HTMLElement, offset: number, isAway: boolean): Promise<void> {
    const size = isSideways ? element.offsetWidth : element.offsetHeight;
    const end = isAway ? Math.sign(offset) * size * 1.2 : 0;
    moveTo(element, end, 'translate var(--medium) var(--ease)');
    if (!isAway) return;
    const motions = element.getAnimations().map((motion) => motion.finished);
    await Promise.allSettled(motions);
    onAway();
  }

  function follow(press: ReactPointerEvent): void {
    const element = target.current;
    if (!element || press.button !== 0) return;
    const listening = new AbortController();
    let start = placeOf(press);
    let isSwiping = false;
    let last = { offset: 0, time: press.timeStamp, speed: 0 };

    const onMove = (event: PointerEvent) => {
      if (event.pointerId !== press.pointerId) return;
      if (!isSwiping) {
        const moved = placeOf(event) - start;
        if (Math.abs(moved) < START_PIXELS) return;
        isSwiping = true;
        // A slow phone may tell only now, when the finger has gone all its way.
        start += Math.sign(moved) * START_PIXELS;
        cancelPress(press.target);
      }
      const offset = isSideways ? placeOf(event) - start : Math.max(0, placeOf(event) - start);
      const speed = (offset - last.offset) / Math.max(1, event.timeStamp - last.time);
      last = { offset, time: event.timeStamp, speed };
      moveTo(element, offset, 'none');
    };
    const onEnd = (event: PointerEvent) => {
      // `cancelPress` sends an event of its own, which must not end the swipe.
      if (event.pointerId !== press.pointerId || !event.isTrusted) return;
      listening.abort();
      if (last.offset === 0) return;
      const size = isSideways ? element.offsetWidth : element.offsetHeight;
      const isFlicked = last.speed * Math.sign(last.offset) > FLICK_SPEED;
      const isFar = Math.abs(last.offset) > size * FAR_ENOUGH;
      void letGo(element, last.offset, event.type === 'pointerup' && (isFlicked || isFar));
    };
    const { signal } = listening;
    window.addEventListener('pointermove', onMove, { signal });
    window.addEventListener('pointerup', onEnd, { signal });
    window.addEventListener('pointercancel', onEnd, { signal });
  }

  return isDisabled ? {} : { onPointerDown: follow };
}
