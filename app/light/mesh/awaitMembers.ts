import { reaction, runInAction } from 'mobx';
import { logDebug } from '../../base/log';
import { pause } from '../../base/waiting';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { lookOf } from '../../device/session/LastLooks';
import { showNearest } from '../../device/session/standIns';
import { tellMissed } from '../../device/session/tellMissed';

const ROUND_PAUSE_MS = 1000;
/** People who change something needn't wait behind a question to another light. */
const IDLE_STEP_MS = 300;
/** A member that is asked later than this after a change may have had no power when the group was told. */
const SURE_MS = 3000;

interface Ways {
  /** Whether a light is there, which takes less than having it report. */
  answers: (device: Device) => Promise<boolean>;
  /** A light has power again. */
  onBack: () => void;
}

/**
 * All members of a mesh group hear what the group is told, but none of them says so, and a member without power
 * misses it. Until the signal is aborted, such members are looked for. Once they have reported, the group sees to it
 * that they catch up.
 */
export async function awaitMembers(
  group: DeviceGroup,
  { answers, onBack }: Ways,
  signal: AbortSignal,
): Promise<void> {
  /** Members whose records may be old: this phone has never read them, or their link has ended. */
  const unread = new Set(group.members.filter(({ device }) => !device.isConfigKnown));
  const isOld = (member: DeviceController) =>
    unread.has(member) || group.told.isMissedBy(member.device);
  let toldAt = Number.NEGATIVE_INFINITY;
  /** By member, since when nobody knows whether it hears what the group is told. */
  const doubts = new Map<DeviceController, number>();
  const noteLost = (member: DeviceController) => {
    const since = doubts.get(member);
    if (since === undefined) return;
    unread.add(member);
    group.told.noteLost(member.device, performance.now() - since);
  };

  /**
   * Gives whether the member is there. `begunAt` is when the first member was asked: in a large group, a round takes
   * a while.
   */
  async function ask(member: DeviceController, begunAt: number): Promise<boolean> {
    const { device } = member;
    const isThere = await answers(device);
    runInAction(() => {
      device.silentSince = isThere ? undefined : performance.now();
    });
    const isSure = isThere && begunAt - toldAt < SURE_MS;
    if (!isSure) noteLost(member);
    if (isThere) doubts.delete(member);
    return isThere;
  }

  async function read(member: DeviceController): Promise<void> {
    const isReady = member.device.link === 'ready';
    await (isReady ? member.readInPassing() : member.visit(undefined, signal));
    unread.delete(member);
    await tellMissed(group, member);
    // Only now is it known whether the member can show what the others do.
    await showNearest(group);
  }

  async function untilIdle(): Promise<void> {
    signal.throwIfAborted();
    while (group.messenger?.isFresh !== false) await pause(IDLE_STEP_MS, signal);
  }

  const tryWith = async (member: DeviceController, work: () => Promise<unknown>) => {
    await work().catch((error) => logDebug('awaitMembers', `${member.device.name}: ${error}`));
  };

  const endings = [
    reaction(
      () => group.speaker && lookOf(group.speaker.device),
      (look) => {
        if (look === undefined) return;
        toldAt = performance.now();
        for (const member of group.members) {
          // Another light may pass on what is for a connected one, which then misses it without power.
          if (!member.device.isWayIntoMesh && !doubts.has(member)) doubts.set(member, toldAt);
        }
      },
    ),
    reaction(
      () => group.connectedMembers,
      (now, before) => {
        const gone = before.filter((member) => !now.includes(member));
        for (const member of now.length === 0 ? group.members : gone) unread.add(member);
        // What the group was told just before may have got lost with the last link, for all members.
        const isLost = now.length === 0 && gone.length > 0 && performance.now() - toldAt < SURE_MS;
        if (isLost) for (const member of doubts.keys()) noteLost(member);
      },
    ),
  ];
  try {
    for (;;) {
      await untilIdle();
      const begunAt = performance.now();
      /** Members that are there, and whether they had been silent before. */
      const present = new Map<DeviceController, boolean>();
      for (const member of group.members) {
        const { link, silentSince } = member.device;
        const isFree = link === 'disconnected' || link === 'ready';
        if (!isFree || !(isOld(member) || doubts.has(member))) continue;
        await untilIdle();
        await tryWith(member, async () => {
          if (await ask(member, begunAt)) present.set(member, silentSince !== undefined);
        });
      }
      for (const [member, wasSilent] of present) {
        await untilIdle();
        if (isOld(member)) await tryWith(member, () => read(member));
        if (wasSilent) onBack();
      }
      await pause(ROUND_PAUSE_MS, signal);
    }
  } finally {
    for (const end of endings) end();
    const endedAt = performance.now();
    // When somebody changes the group and leaves its page at once, its members are asked a last time. The next visit
    // to the page then knows who has missed the change.
    for (const member of [...doubts.keys()]) {
      if (member.device.isOnline) await tryWith(member, () => ask(member, endedAt));
    }
  }
}
