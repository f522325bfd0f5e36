import { twoDigits } from './digits';

/** Something hasn't happened in time. */
export class TimeoutException extends Error {
  override name = 'TimeoutException';

  constructor(timeoutMs: number) {
    super(`TimeoutException after ${durationText(timeoutMs)}`);
  }

  override toString(): string {
    return this.message;
  }
}

/** Hours, minutes and seconds with six decimals: 7 s is "0:00:07.000000". */
function durationText(ms: number): string {
  const seconds = ms / 1000;
  const minutes = Math.floor(seconds / 60);
  return `${Math.floor(minutes / 60)}:${twoDigits(minutes % 60)}:${(seconds % 60).toFixed(6).padStart(9, '0')}`;
}

/** Rejects with the signal's reason as soon as it is aborted. */
export function pause(ms: number, signal?: AbortSignal): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const over = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, ms);
  });
  return signal ? unlessAborted(signal, over).finally(() => clearTimeout(timer)) : over;
}

/** A timer that is later than this shows that nothing ran meanwhile. */
const STANDSTILL_MS = 50;

/**
 * Rejects when the work takes longer; the work itself goes on unwatched. Time in which a busy or
 * sleeping phone let nothing run is given once more: what came meanwhile is only heard after it.
 */
export async function within<T>(timeoutMs: number, work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    const startedAt = performance.now();
    const end = () => reject(new TimeoutException(timeoutMs));
    timer = setTimeout(() => {
      const lateMs = performance.now() - startedAt - timeoutMs;
      if (lateMs < STANDSTILL_MS) end();
      else timer = setTimeout(end, Math.min(lateMs, timeoutMs));
    }, timeoutMs);
  });
  try {
    return await Promise.race([work, timeout]);
  } finally {
    clearTimeout(timer);
  }
}

/** Rejects with the signal's reason as soon as it is aborted; the work itself goes on unwatched. */
export async function unlessAborted<T>(signal: AbortSignal, work: Promise<T>): Promise<T> {
  let stop: () => void = () => undefined;
  const aborted = new Promise<never>((_, reject) => {
    const abort = () => reject(signal.reason);
    stop = () => signal.removeEventListener('abort', abort);
    if (signal.aborted) abort();
    else signal.addEventListener('abort', abort);
  });
  try {
    return await Promise.race([work, aborted]);
  } finally {
    stop();
  }
}
