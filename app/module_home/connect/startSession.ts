import type { Cancellable, Outcome } from '../../base/Cancellable';
import { searchForDevices } from '../../device/discovery/searchForDevices';
import { connectGroup } from '../../device/session/connectGroup';
import type { DeviceController, SessionStart } from '../../device/session/DeviceController';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { showConnecting } from './showConnecting';

const SEARCH_MS = 7000;

/** The controller whose password protects the target; members of other groups have none to ask. */
export function passwordHolderOf(target: DeviceTarget): DeviceController | undefined {
  if (target.kind === 'single') return target.controller;
  return target.group.kind === 'hosted' ? target.group.host : undefined;
}

/** Connects while the user watches and can give up. A light that has gone is looked for first. */
export async function startSession(
  target: DeviceTarget,
  isUnlocked: boolean,
): Promise<Outcome<SessionStart>> {
  const givenUp = new AbortController();
  const waiting = showConnecting(target, () => givenUp.abort());
  try {
    const controllers = target.kind === 'single' ? [target.controller] : target.group.members;
    const devices = controllers.map(({ device }) => device);
    if (!devices.some(({ isOnline }) => isOnline)) {
      const search = await unless(givenUp.signal, searchForDevices(devices, SEARCH_MS));
      if (search.cancelled) return search;
    }
    return await unless(givenUp.signal, connect(target, isUnlocked));
  } finally {
    waiting.close();
  }
}

function connect(target: DeviceTarget, isUnlocked: boolean): Cancellable<SessionStart> {
  if (target.kind === 'single') return start(target.controller, isUnlocked);
  const host = passwordHolderOf(target);
  return host ? start(host, isUnlocked) : connectGroup(target.group);
}

/** Two attempts in all: somebody waits, and can have it tried again. */
function start(controller: DeviceController, isUnlocked: boolean): Cancellable<SessionStart> {
  const retries = controller.device.usableKinds.length > 1 ? 0 : 1;
  return controller.start({ isUnlocked, retries });
}

function unless<T>(signal: AbortSignal, work: Cancellable<T>): Promise<Outcome<T>> {
  signal.addEventListener('abort', work.cancel, { once: true });
  if (signal.aborted) work.cancel();
  return work.result;
}
