import { when } from 'mobx';

/**
 * Does something that the user waits for and that needs the host. While the host is away for a moment, the work
 * waits, and if it was in the middle, it begins anew: nobody has to tap twice.
 */
export async function withHost<T>(
  isCutOff: () => boolean,
  work: () => Promise<T>,
  signal: AbortSignal,
): Promise<T> {
  for (;;) {
    await when(() => !isCutOff(), { signal });
    let wasCutOff = false;
    const stopWatching = when(isCutOff, () => {
      wasCutOff = true;
    });
    try {
      return await work();
    } catch (error) {
      if (!wasCutOff || signal.aborted) throw error;
    } finally {
      stopWatching();
    }
  }
}
