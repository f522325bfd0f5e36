import { when } from 'mobx';
import { logDebug } from '../../base/log';
import { DeviceConnectionException, DeviceNotOnlineException } from '../command/DeviceExceptions';
import { connectAny } from './connectAny';
import type { DeviceController, SessionStart, StartOptions } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import type { DeviceTarget } from './DeviceTarget';

export interface ConnectTargetOptions extends StartOptions {
  /** For a page, which then keeps the others of a group connected, too. */
  isOneEnough?: boolean;
  /** It isn't the user's own yet: its password is asked for, which only the radio tells. */
  isNew?: boolean;
}

/**
 * Connects whatever a page is for: a device, the leader of a set, the nearest member of a mesh group,
 * or all members of a plain group, of which one is enough. Rejects when that fails, and with the
 * signal's reason once nobody wants it any more.
 */
export async function connect(
  target: DeviceTarget,
  { isOneEnough = false, ...options }: ConnectTargetOptions = {},
  signal?: AbortSignal,
): Promise<SessionStart> {
  if (target.kind === 'single') return connectOne(target.controller, options, signal);
  const { group } = target;
  if (group.kind === 'set') {
    if (!group.leader) throw new DeviceNotOnlineException();
    return connectOne(group.leader, options, signal);
  }
  if (group.kind === 'mesh') return connectNearest(group, signal);
  return connectAll(group, isOneEnough, signal);
}

/**
 * Three attempts, since a radio link may fail to open though the light is near; of two ways, each has two.
 * Right after a start, the radio often hears a light before the network does: it goes over to the
 * network as soon as it is heard there. Once its radio link is open, `followLight` does that.
 */
async function connectOne(
  controller: DeviceController,
  { isNew = false, ...options }: StartOptions & Pick<ConnectTargetOptions, 'isNew'>,
  signal?: AbortSignal,
): Promise<SessionStart> {
  const { device } = controller;
  const start = () => {
    const retries = device.usableKinds.length > 1 ? 1 : 2;
    return controller.connect({ retries, isNetworkFirst: !isNew, ...options }, signal);
  };
  if (isNew || device.answersOver('lan')) return start();
  const started = start();
  const stopListening = when(
    () => device.link === 'connecting' && device.answersOver('lan'),
    // It takes the place of the first attempt, which then ends as this one does.
    () => void start().catch((error) => logDebug('connect', error)),
  );
  return started.finally(stopListening);
}

function connectNearest({ members }: DeviceGroup, signal?: AbortSignal): Promise<SessionStart> {
  return several(signal, (start) => connectAny(nearestFirst(members), start, signal));
}

function connectAll(
  { members }: DeviceGroup,
  isOneEnough: boolean,
  signal?: AbortSignal,
): Promise<SessionStart> {
  return several(signal, async (start) => {
    const inTurn = async () => {
      for (const member of nearestFirst(members.filter(({ device }) => device.opensInTurn))) {
        if ((await start(member)) && isOneEnough) return;
      }
    };
    const others = members.filter(({ device }) => !device.opensInTurn);
    await Promise.all([inTurn(), ...others.map((member) => start(member))]);
  });
}

/** Fails when none of the attempts has led to a connection. */
async function several(
  signal: AbortSignal | undefined,
  run: (
    start: (member: DeviceController, ending?: AbortSignal) => Promise<boolean>,
  ) => Promise<unknown>,
): Promise<SessionStart> {
  let isAnyConnected = false;
  let failure: unknown = new DeviceConnectionException();
  await run(async (member, ending) => {
    try {
      // If somebody else was connecting it already, they still want it when it is given up here.
      const isAlone = member.device.link === 'disconnected';
      const giveUp = isAlone && ending ? ending : signal;
      // One that doesn't answer must not keep the others waiting.
      if (member.device.link === 'ready') member.keepOpen();
      else await member.connect({ isUnlocked: true, retries: 0, isNetworkFirst: true }, giveUp);
      isAnyConnected = true;
      return true;
    } catch (error) {
      failure = error;
      return false;
    }
  });
  signal?.throwIfAborted();
  if (!isAnyConnected) throw failure;
  return { password: undefined };
}

const nearestFirst = (members: readonly DeviceController[]): DeviceController[] =>
  members.toSorted((one, other) => strengthOf(other) - strengthOf(one));

/** dBm; a member that no radio hears comes last, and one that is connected before all others. */
function strengthOf({ device }: DeviceController): number {
  if (device.isConnected) return 0;
  return device.rssi ?? -1000;
}
