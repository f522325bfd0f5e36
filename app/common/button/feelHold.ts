const FELT_MS = 10;

/** Lets a finger feel that it has held long enough, on phones whose browser can do so. */
export function feelHold(): void {
  // Before the first tap on the page, browsers refuse and complain.
  if ('vibrate' in navigator && navigator.userActivation?.hasBeenActive) navigator.vibrate(FELT_MS);
}
