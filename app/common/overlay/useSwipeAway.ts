import { type PointerEvent, type RefObject, useRef } from 'react';

interface Swipe {
  pointer: number;
  start: number;
  last: number;
  lastTime: number;
  /** Pixels per millisecond. */
  speed: number;
}

export interface SwipeAwayOptions {
  /** What moves with the finger. */
  target: RefObject<HTMLElement | null>;
  /** "sideways" goes both ways. */
  direction: 'sideways' | 'down';
  isDisabled?: boolean;
  /** Called once the target has left. */
  onAway: () => void;
}

const startPixels = 8;
/** A quick flick counts however short it is. */
const flickSpeed = 0.5;
const share = 0.35;

/** Lets a finger or the mouse push something off the screen; let go early, it returns. */
export function useSwipeAway({ target, direction, isDisabled, onAway }: SwipeAwayOptions) {
  const swipe = useRef<Swipe | undefined>(undefined);
  const sideways = direction === 'sideways';
  const placeOf = (event: PointerEvent) => (sideways ? event.clientX : event.clientY);

  function moveTo(offset: number, duration: string): Animation[] {
    const element = target.current;
    if (!element) return [];
    element.style.transition = duration === '0s' ? 'none' : `translate ${duration} var(--ease)`;
    element.style.translate = sideways ? `${offset}px 0` : `0 ${offset}px`;
    return element.getAnimations();
  }

  async function release(event: PointerEvent) {
    const ended = swipe.current;
    if (!ended || ended.pointer !== event.pointerId) return;
    swipe.current = undefined;
    const element = target.current;
    const offset = ended.last - ended.start;
    if (!element || offset === 0) return;

    const size = sideways ? element.offsetWidth : element.offsetHeight;
    const flicked = Math.abs(ended.speed) > flickSpeed && ended.speed * offset > 0;
    const isAway = event.type === 'pointerup' && (flicked || Math.abs(offset) > size * share);
    const animations = moveTo(isAway ? Math.sign(offset) * size * 1.2 : 0, 'var(--medium)');
    if (!isAway) return;
    await Promise.allSettled(animations.map((animation) => animation.finished));
    onAway();
  }

  if (isDisabled) return {};
  return {
    onPointerDown(event: PointerEvent) {
      if (swipe.current || event.button !== 0) return;
      const place = placeOf(event);
      const { pointerId: pointer, timeStamp: lastTime } = event;
      swipe.current = { pointer, start: place, last: place, lastTime, speed: 0 };
    },
    onPointerMove(event: PointerEvent) {
      const current = swipe.current;
      if (current?.pointer !== event.pointerId) return;
      const place = placeOf(event);
      if (!event.currentTarget.hasPointerCapture(event.pointerId)) {
        if (Math.abs(place - current.start) < startPixels) return;
        // From here on the press belongs to the swipe, not to a button beneath it.
        event.currentTarget.setPointerCapture(event.pointerId);
        current.start = place;
      }
      const time = Math.max(1, event.timeStamp - current.lastTime);
      current.speed = (place - current.last) / time;
      current.lastTime = event.timeStamp;
      current.last = sideways ? place : Math.max(place, current.start);
      moveTo(current.last - current.start, '0s');
    },
    onPointerUp: release,
    onPointerCancel: release,
  };
}
