import { when } from 'mobx';
import { logDebug } from '../../base/log';
import type { Device } from '../../device/records/Device';

/** Something that the app does for lights unasked. */
export interface Errand {
  /** What for, as the log tells it. */
  readonly what: string;
  /** Those that have something to hear, can understand it, and are used by nobody who would be disturbed. Observable. */
  lights(): readonly Device[];
  /** Can be done twice, and ends soon when the signal is aborted. */
  tell(device: Device, signal: AbortSignal): Promise<unknown>;
}

/**
 * By then, people have finished what they are doing, and the user's lists have what other phones have told. A light that
 * didn't answer counts as lost before the next visit, unless it was heard again.
 */
const SETTLED_MS = 10_000;
const LONGEST_PAUSE_MS = 32 * SETTLED_MS;
const STEP_MS = 1000;

interface Visit {
  readonly key: string;
  readonly errand: Errand;
  readonly device: Device;
}

/**
 * Does all errands until the signal is aborted: one visit after the other, each until somebody wants the light or its
 * link ends. A light that is due again and again is visited ever more rarely.
 */
export async function runErrands(
  errands: readonly Errand[],
  isAtRest: () => boolean,
  signal: AbortSignal,
): Promise<void> {
  const tries = new Map<string, number>();
  /** Since when each visit has been due without a break, by the page's own clock. */
  let dueSince = new Map<string, number>();

  const allDue = (): Visit[] =>
    isAtRest()
      ? []
      : errands.flatMap((errand) =>
          errand
            .lights()
            .map((device) => ({ key: `${device.code} ${errand.what}`, errand, device })),
        );
  const isRipe = ({ key }: Visit) => {
    const pauseMs = Math.min(SETTLED_MS * 2 ** (tries.get(key) ?? 0), LONGEST_PAUSE_MS);
    return performance.now() - (dueSince.get(key) ?? 0) >= pauseMs;
  };

  for (;;) {
    signal.throwIfAborted();
    const due = allDue();
    dueSince = new Map(due.map(({ key }) => [key, dueSince.get(key) ?? performance.now()]));
    const visit = due.find(isRipe);
    if (!visit) {
      // While the phone sleeps, nothing is due: all waits anew when it wakes.
      const isNews = () => allDue().length > 0 !== due.length > 0;
      const patience = due.length > 0 && { timeout: STEP_MS };
      await when(isNews, { signal, ...patience }).catch(() => undefined);
      continue;
    }
    const { key } = visit;
    const isTold = await isDone(visit, signal);
    const isOver = isTold && !allDue().some((each) => each.key === key);
    tries.set(key, isOver ? 0 : (tries.get(key) ?? 0) + 1);
    dueSince.delete(key);
  }
}

async function isDone({ errand, device }: Visit, signal: AbortSignal): Promise<boolean> {
  const ending = new AbortController();
  const end = () => ending.abort();
  const { link } = device;
  const stopWatching = when(() => device.link !== link, end);
  signal.addEventListener('abort', end);
  try {
    await errand.tell(device, ending.signal);
    return true;
  } catch (error) {
    logDebug('Errands', `${device.name} is still to ${errand.what}: ${error}`);
    return false;
  } finally {
    stopWatching();
    signal.removeEventListener('abort', end);
  }
}
