import { when } from 'mobx';
import { logDebug } from '../../base/log';
import { DeviceConnectionException, DeviceNotOnlineException } from '../command/DeviceExceptions';
import { connectAny } from './connectAny';
import type { DeviceController, SessionStart, StartOptions } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import type { DeviceTarget } from './DeviceTarget';

export interface ConnectTargetOptions extends StartOptions {
  /** One member of a group is enough: the page that is opened then connects the others. */
  isOneEnough?: boolean;
  /** The light isn't the user's own yet. Its password is asked for, and only the radio tells that. */
  isNew?: boolean;
}

/**
 * Connects what a page is for: a device, the leader of a set, the nearest member of a mesh group, or all members of a
 * plain group, of which one has to answer. Rejects when that fails, and with the signal's reason once nobody wants
 * the connection any more.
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
 * Tries three times, since a radio link may fail to open though the light is near, and twice each where there are two
 * ways. Right after the app's start, the radio often hears a light before the local network does: then the attempt
 * begins anew over the network. If the radio link is open by then, `followLight` changes over later.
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
    // The new attempt takes the place of the first one, whose caller gets its outcome.
    () => void start().catch((error) => logDebug('connect', error)),
  );
  return started.finally(stopListening);
}

function connectNearest(
  { members, told }: DeviceGroup,
  signal?: AbortSignal,
): Promise<SessionStart> {
  // What the first one shows counts for all.
  const isBehind = ({ device }: DeviceController) => Number(told.isMissedBy(device));
  const inTurn = nearestFirst(members).toSorted((one, other) => isBehind(one) - isBehind(other));
  return several(signal, (start) => connectAny(inTurn, start, signal));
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
      // If somebody else was already connecting the member, they still want it when it is given up here.
      const isAlone = member.device.link === 'disconnected';
      const giveUp = isAlone && ending ? ending : signal;
      // Only one attempt: a member that doesn't answer must not keep the others waiting.
      if (member.device.link === 'ready') member.keepOpen();
      else await member.connect({ isUnlocked: true, retries: 0, isNetworkFirst: true }, giveUp);
      const { takesCommands } = member.device;
      isAnyConnected ||= takesCommands;
      return takesCommands;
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

/** In dBm. Connected members come first, and those that no radio hears come last. */
function strengthOf({ device }: DeviceController): number {
  if (device.isConnected) return 0;
  return device.rssi ?? -1000;
}
