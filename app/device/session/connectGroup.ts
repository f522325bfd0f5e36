import { type Cancellable, cancellable } from '../../base/Cancellable';
import { DeviceConnectionException, DeviceNotOnlineException } from '../command/DeviceExceptions';
import type { DeviceController, SessionStart } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';

/**
 * Starts a session with the host of a set, with the nearest member of a mesh group, or with all
 * members of a plain group, of which one is enough.
 */
export function connectGroup(group: DeviceGroup): Cancellable<SessionStart> {
  const { host, kind } = group;
  if (kind === 'hosted') return host ? host.start() : cancellable(notThere);
  return kind === 'mesh' ? startNearest(group) : startAll(group);
}

function startNearest({ members }: DeviceGroup): Cancellable<SessionStart> {
  const nearestFirst = members.toSorted((one, other) => strengthOf(other) - strengthOf(one));
  return several(async (start) => {
    for (const member of nearestFirst) {
      if (await start(member)) return;
    }
  });
}

async function notThere(): Promise<never> {
  throw new DeviceNotOnlineException();
}

/** A radio opens one link after the other; on the local network all open at once. */
function startAll({ members }: DeviceGroup): Cancellable<SessionStart> {
  const isNearby = ({ device }: DeviceController) => device.usableKinds[0] !== 'lan';
  return several(async (start) => {
    const byRadio = async () => {
      for (const member of members.filter(isNearby)) await start(member);
    };
    const others = members.filter((member) => !isNearby(member));
    await Promise.all([byRadio(), ...others.map(start)]);
  });
}

/** Fails when none of the attempts has led to a connection. */
function several(
  run: (start: (member: DeviceController) => Promise<boolean>) => Promise<void>,
): Cancellable<SessionStart> {
  return cancellable(async (signal) => {
    let isAnyConnected = false;
    let failure: unknown = new DeviceConnectionException();
    await run(async (member) => {
      if (signal.aborted) return false;
      try {
        if (member.device.link !== 'ready') await startUnless(signal, member);
        isAnyConnected = true;
        return true;
      } catch (error) {
        failure = error;
        return false;
      }
    });
    if (!isAnyConnected) throw failure;
    return { password: undefined };
  });
}

/** One that doesn't answer must not keep the others waiting. */
async function startUnless(signal: AbortSignal, member: DeviceController): Promise<void> {
  const attempt = member.start({ isUnlocked: true, retries: 0 });
  signal.addEventListener('abort', attempt.cancel);
  const { cancelled } = await attempt.result;
  if (cancelled) throw new DeviceConnectionException('Given up');
}

/** dBm; a member that no radio hears comes last. */
function strengthOf({ device }: DeviceController): number {
  return device.rssi ?? -1000;
}
