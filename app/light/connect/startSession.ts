import type { Cancellable, Outcome } from '../../base/Cancellable';
import { searchForDevices } from '../../device/discovery/searchForDevices';
import type { SessionStart } from '../../device/session/DeviceController';
import { controllersOf, type DeviceTarget, leaderOf } from '../../device/session/DeviceTarget';
import { showConnecting } from './showConnecting';
import { startTarget } from './startTarget';

const SEARCH_MS = 7000;

/** Connects while the user watches and can give up. A light that has gone is looked for first. */
export async function startSession(
  target: DeviceTarget,
  isUnlocked: boolean,
): Promise<Outcome<SessionStart>> {
  const givenUp = new AbortController();
  const waiting = showConnecting(target, () => givenUp.abort());
  try {
    const devices = controllersOf(target).map(({ device }) => device);
    if (!devices.some(({ isOnline }) => isOnline)) {
      const search = await unless(givenUp.signal, searchForDevices(devices, SEARCH_MS));
      if (search.cancelled) return search;
    }
    // Two attempts in all: somebody waits, and can have it tried again.
    const ways = leaderOf(target)?.device.usableKinds.length ?? 0;
    const retries = ways > 1 ? 0 : 1;
    return await unless(givenUp.signal, startTarget(target, { isUnlocked, retries }));
  } finally {
    waiting.close();
  }
}

function unless<T>(signal: AbortSignal, work: Cancellable<T>): Promise<Outcome<T>> {
  signal.addEventListener('abort', work.cancel, { once: true });
  if (signal.aborted) work.cancel();
  return work.result;
}
