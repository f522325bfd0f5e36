import type { Unsubscribe } from '../../base/events';
import { clamp } from '../../base/interpolation';
import { cancelPress } from '../button/cancelPress';
import { scrollerOf } from '../scroll/scrollerOf';

/** The content follows more slowly than the finger, as if it were held back. */
export const FOLLOW = 0.6;
const FARTHEST_PIXELS = 130;
const START_PIXELS = 6;

export interface PullListener {
  onPull(distance: number): void;
  onRelease(distance: number): void;
}

interface Press {
  x: number;
  y: number;
  target: EventTarget | null;
  isPulling: boolean;
}

export type PullWay = 'down' | 'up';

/** Follows a finger or the mouse that pulls something down past its top, or up past its end. */
export function trackPull(
  element: HTMLElement,
  listener: PullListener,
  way: PullWay = 'down',
): Unsubscribe {
  const listening = new AbortController();
  const { signal } = listening;
  // Finding it reads styles up to the root, which would hold up the beginning of every touch.
  const scroller = scrollerOf(element);
  const sign = way === 'down' ? 1 : -1;
  let press: Press | undefined;
  let distance = 0;

  function isAtEnd(): boolean {
    const { scrollTop, scrollHeight, clientHeight } = scroller;
    // Heights are rounded, scrolled ways aren't.
    return way === 'down' ? scrollTop <= 0 : scrollTop + clientHeight >= scrollHeight - 1;
  }

  function start(x: number, y: number, target: EventTarget | null): void {
    press = isAtEnd() ? { x, y, target, isPulling: false } : undefined;
    distance = 0;
  }

  function move(event: Event, x: number, y: number): void {
    // If something else has taken the movement already, such as a card that is dragged, it keeps it.
    if (!press || event.defaultPrevented) return;
    const pulled = sign * (y - press.y);
    if (!press.isPulling) {
      if (Math.max(Math.abs(pulled), Math.abs(x - press.x)) < START_PIXELS) return;
      if (pulled < Math.abs(x - press.x)) {
        press = undefined;
        return;
      }
      press.isPulling = true;
      cancelPress(press.target);
      // A slow phone may tell only now, when the finger has gone all its way.
      press.y += sign * START_PIXELS;
    }
    if (event.cancelable) event.preventDefault();
    distance = clamp(sign * (y - press.y) * FOLLOW, 0, FARTHEST_PIXELS);
    listener.onPull(distance);
  }

  function end(isReleased: boolean): void {
    if (press?.isPulling) listener.onRelease(isReleased ? distance : 0);
    press = undefined;
  }

  element.addEventListener(
    'touchstart',
    ({ touches, target }) => {
      const touch = touches[0];
      if (touches.length === 1 && touch) start(touch.clientX, touch.clientY, target);
      else end(false);
    },
    { signal, passive: true },
  );
  element.addEventListener(
    'touchmove',
    (event) => {
      const touch = event.touches[0];
      if (touch) move(event, touch.clientX, touch.clientY);
    },
    { signal, passive: false },
  );
  element.addEventListener('touchend', () => end(true), { signal });
  element.addEventListener('touchcancel', () => end(false), { signal });

  element.addEventListener(
    'mousedown',
    ({ button, clientX, clientY, target }) => {
      if (button === 0) start(clientX, clientY, target);
    },
    { signal },
  );
  window.addEventListener('mousemove', (event) => move(event, event.clientX, event.clientY), {
    signal,
  });
  window.addEventListener('mouseup', () => end(true), { signal });
  return () => listening.abort();
}
