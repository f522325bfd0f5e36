/** Held for so long, something is taken, or shows what else it can do. */
export const HOLD_MS = 500;
/** A finger that moves further before wants to scroll or drag. */
export const HOLD_TOLERANCE = 10;

const FELT_MS = 10;

/** Lets a finger feel that it has held long enough, on phones whose browser can do so. */
export function feelHold(): void {
  // Before the first tap on the page, browsers refuse and complain.
  if ('vibrate' in navigator && navigator.userActivation?.hasBeenActive) navigator.vibrate(FELT_MS);
}
