import { pause } from '../app/base/waiting';

/**
 * Work that keeps the host busy for longer is noticed by everybody who uses the app. The others then have as much
 * time as that took.
 */
const LONG_MS = 100;
/** Of things that take less, thousands may wait. */
const SHORT_MS = 5;

/** Called before something that a phone has asked for. `rest` hears for how long the phone is to ask nothing now. */
export function leaveTime(rest: (ms: number) => void): void {
  const begun = performance.now();
  setImmediate(() => {
    const took = performance.now() - begun;
    if (took > LONG_MS) rest(took);
  });
}

/** Does one thing of many that wait, and then leaves time to others. */
export async function leavingTime<T>(work: () => T): Promise<T> {
  const begun = performance.now();
  const result = work();
  const took = performance.now() - begun;
  if (took > SHORT_MS) await pause(took > LONG_MS ? took : 0);
  return result;
}
