import { compareStructural, reaction, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logDebug, logWarn } from '../../base/log';
import { pause } from '../../base/waiting';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { showNearest } from '../../device/session/standIns';
import { tellMissed } from '../../device/session/tellMissed';
import { services } from '../../shell/services';
import type { Light } from '../Light';
import { MeshService } from './meshService';

/** The number of the clock that a group follows: all of the maker's apps use this number for every group. */
const MASTER_ID = 0x11223344;

const ROUND_PAUSE_MS = 1000;
/** People who change something so soon after the last time needn't wait behind a question to another light. */
const IDLE_MS = 600;
const IDLE_STEP_MS = 100;
/** Who answers later than this may have had no power when the question came. */
const PROMPT_MS = 1000;
/** A member that is asked later than this after a change may have had no power when the group was told. */
const SURE_MS = 3000;

/**
 * Until the returned function is called, the lights of a mesh group run their effects by one clock, that of the
 * member whose lights the page shows. Members that had no power hear what they have missed.
 */
export function keepMeshGroup(light: Light): Unsubscribe {
  const { target } = light;
  if (target.kind !== 'group' || target.group.meshAddress === undefined) return () => undefined;
  const { group } = target;
  const address = target.group.meshAddress;
  const ending = new AbortController();
  const master = () => (group.speaker?.device.link === 'ready' ? group.speaker.device : undefined);
  const assign = async () => {
    const code = master()?.code;
    const mesh = await services.get(MeshService)();
    const clock = code && mesh.addressOf(code);
    if (!clock) return;
    await light.change((device) => device.assignFrameSyncMaster(MASTER_ID, address, clock));
  };
  // A light that had no power has forgotten the clock.
  const present = () => group.members.filter(({ device }) => device.silentSince === undefined);
  const stopAssigning = reaction(
    () => [master()?.code, ...present().map(({ device }) => device.code)],
    () => assign().catch((error) => logWarn('keepMeshGroup', error)),
    { fireImmediately: true, equals: compareStructural },
  );
  const answers = async (device: Device) =>
    (await services.get(MeshService)()).links.answers(device);
  void awaitMembers(group, answers, ending.signal);
  return () => {
    ending.abort();
    stopAssigning();
  };
}

/**
 * All members of a mesh group hear what the group is told, but none of them says so, and a member without power
 * misses it. Until the signal is aborted, such members are looked for: `answers` tells whether a light is there, which
 * takes less than having it report. Once they have reported, the group sees to it that they catch up.
 */
export async function awaitMembers(
  group: DeviceGroup,
  answers: (device: Device) => Promise<boolean>,
  signal: AbortSignal,
): Promise<void> {
  const { told } = group;
  const openedAt = performance.now();
  /** When the page was opened, or the last link into the group ended. Others may have changed all lights before. */
  let unknownUntil = openedAt;
  const isOld = ({ device, reportedAt }: DeviceController) =>
    reportedAt < unknownUntil || told.isMissedBy(device);
  /** When a member surely had power. What the group was told before its page was open is no matter here. */
  const surelyAt = ({ heardAt }: Device) => Math.max(heardAt, openedAt);
  // Another light may pass on what is for a connected one, which then misses it without power.
  const isInDoubt = ({ device }: DeviceController) =>
    !device.isWayIntoMesh && told.isToldSince(surelyAt(device));

  /** `begunAt` is when the first member was asked: in a large group, a round takes a while. */
  async function ask({ device }: DeviceController, begunAt: number): Promise<void> {
    const askedAt = performance.now();
    const isThere = await answers(device);
    const isLate = performance.now() - askedAt > PROMPT_MS;
    if (!isThere || isLate || !told.isToldSince(begunAt - SURE_MS)) {
      told.noteMissed(device, surelyAt(device));
    }
    runInAction(() => {
      if (isThere) device.heardAt = askedAt;
      device.silentSince = isThere ? undefined : performance.now();
    });
  }

  async function lookAfter(member: DeviceController, begunAt: number): Promise<void> {
    await ask(member, begunAt);
    const { link, silentSince } = member.device;
    if (silentSince !== undefined || !isOld(member)) return;
    await (link === 'ready' ? member.readInPassing() : member.visit(undefined, signal));
    await tellMissed(group, member);
    // Only now is it known whether the member can show what the others do.
    await showNearest(group);
  }

  async function untilIdle(): Promise<void> {
    signal.throwIfAborted();
    const isIdle = () =>
      group.messenger && performance.now() - group.messenger.changes.askedAt > IDLE_MS;
    while (!isIdle()) await pause(IDLE_STEP_MS, signal);
  }

  const stopFollowing = reaction(
    () => group.messenger === undefined,
    (isCutOff) => {
      if (!isCutOff) return;
      unknownUntil = performance.now();
      // What the group was told just before may have got lost with the last link, for all members.
      for (const { device } of group.members) told.noteMissed(device, surelyAt(device));
    },
  );
  async function lookAfterAll(): Promise<void> {
    await untilIdle();
    const begunAt = performance.now();
    for (const member of group.members) {
      const { device } = member;
      if (device.isWayIntoMesh) device.heardAt = begunAt;
      const isFree = device.link === 'disconnected' || device.link === 'ready';
      const isSilent = device.silentSince !== undefined;
      if (!isFree || !(isSilent || isOld(member) || isInDoubt(member))) continue;
      await untilIdle();
      await lookAfter(member, begunAt).catch(logFailure);
    }
  }

  while (!signal.aborted) {
    await lookAfterAll().catch(logFailure);
    await pause(ROUND_PAUSE_MS, signal).catch(logFailure);
  }
  stopFollowing();
  const endedAt = performance.now();
  // When somebody changes the group and leaves its page at once, its members are asked a last time. The next visit to
  // the page then knows who has missed the change.
  for (const member of group.members.filter(isInDoubt)) {
    if (member.device.isOnline) await ask(member, endedAt).catch(logFailure);
  }
}

const logFailure = (error: unknown) => logDebug('keepMeshGroup', error);
