import { when } from 'mobx';
import { logError } from '../../base/log';
import { pause } from '../../base/waiting';

/** Doubles with every try in vain: a cloud in trouble needs no crowd before its door. */
const FIRST_PAUSE_MS = 5000;
/** Somebody may look at the page all the while. */
const LONGEST_PAUSE_MS = 60_000;

/**
 * Tries again what the cloud couldn't be told or asked, until the returned function is called. Nobody
 * has to leave the page and come back for it.
 */
export function catchUp(isBehind: () => boolean, update: () => Promise<void>): () => void {
  const ending = new AbortController();
  const { signal } = ending;
  async function run(): Promise<void> {
    for (let pauseMs = FIRST_PAUSE_MS; ; ) {
      await when(isBehind, { signal });
      await pause(pauseMs, signal);
      if (isBehind()) await update();
      pauseMs = isBehind() ? Math.min(2 * pauseMs, LONGEST_PAUSE_MS) : FIRST_PAUSE_MS;
    }
  }
  run().catch((error) => {
    if (!signal.aborted) logError('catchUp', error);
  });
  return () => ending.abort();
}
