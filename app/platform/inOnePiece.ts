const endings = new Set<() => void>();
let isWorking = false;

/**
 * What the work sends at once leaves when it returns: for a tap, that is before the page is drawn anew, which takes
 * longer than the way to a light.
 */
export function inOnePiece<Result>(work: () => Result): Result {
  if (isWorking) return work();
  isWorking = true;
  try {
    return work();
  } finally {
    isWorking = false;
    const actions = [...endings];
    endings.clear();
    for (const action of actions) action();
  }
}

/** Does it once at the end of such work; of anything else, as soon as that is over. */
export function atItsEnd(action: () => void): void {
  if (isWorking) endings.add(action);
  else queueMicrotask(action);
}
