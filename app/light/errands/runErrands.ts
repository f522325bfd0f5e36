import { compareStructural, observable, reaction, runInAction, when } from 'mobx';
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
  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  const ready = observable.set<string>();

  const due = (): Visit[] =>
    isAtRest()
      ? []
      : errands.flatMap((errand) =>
          errand
            .lights()
            .map((device) => ({ key: `${device.code} ${errand.what}`, errand, device })),
        );
  const next = () => due().find(({ key }) => ready.has(key));

  const forget = (key: string) => {
    clearTimeout(timers.get(key));
    timers.delete(key);
    runInAction(() => ready.delete(key));
  };
  const visitLater = (key: string) => {
    forget(key);
    const pauseMs = Math.min(SETTLED_MS * 2 ** (tries.get(key) ?? 0), LONGEST_PAUSE_MS);
    timers.set(
      key,
      setTimeout(() => runInAction(() => ready.add(key)), pauseMs),
    );
  };
  const stopWatching = reaction(
    () => due().map(({ key }) => key),
    (now, before = []) => {
      for (const key of before) if (!now.includes(key)) forget(key);
      for (const key of now) if (!before.includes(key)) visitLater(key);
    },
    { equals: compareStructural, fireImmediately: true },
  );

  try {
    for (;;) {
      await when(() => next() !== undefined, { signal });
      const visit = next();
      if (!visit) continue;
      const { key } = visit;
      const isTold = await isDone(visit, signal);
      const isDue = due().some((each) => each.key === key);
      if (isTold && !isDue) tries.delete(key);
      else tries.set(key, (tries.get(key) ?? 0) + 1);
      if (isDue) visitLater(key);
    }
  } finally {
    stopWatching();
    for (const key of [...timers.keys()]) forget(key);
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
