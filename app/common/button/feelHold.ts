import type { Point } from '../drag/DragTracker';

/** Held for so long, something is taken, or shows what else it can do. */
export const HOLD_MS = 500;
const TOLERANCE = 10;

/** A finger that has moved so far wants to scroll or drag, not to hold. */
export const hasMoved = (from: Point, to: Point): boolean =>
  Math.hypot(to.x - from.x, to.y - from.y) > TOLERANCE;

const FELT_MS = 10;

/** Lets a finger feel that it has held long enough, on phones whose browser can do so. */
export function feelHold(): void {
  // Before the first tap on the page, browsers refuse and complain.
  if ('vibrate' in navigator && navigator.userActivation?.hasBeenActive) navigator.vibrate(FELT_MS);
}
