import { reaction, runInAction } from 'mobx';
import { logDebug } from '../../base/log';
import { pause } from '../../base/waiting';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { showNearest } from '../../device/session/standIns';
import { tellMissed } from '../../device/session/tellMissed';

const ROUND_PAUSE_MS = 1000;
/** People who change something needn't wait behind a question to another light. */
const IDLE_STEP_MS = 300;
/** A member that is asked later than this after a change may have had no power when the group was told. */
const SURE_MS = 3000;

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
  /** Members whose records may be old: this phone has never read them, or their link has ended. */
  const unread = new Set(group.members.filter(({ device }) => !device.isConfigKnown));
  const isOld = (member: DeviceController) => unread.has(member) || told.isMissedBy(member.device);
  /** When a member surely had power. What the group was told before its page was open is no matter here. */
  const surelyAt = ({ heardAt }: Device) => Math.max(heardAt, openedAt);
  // Another light may pass on what is for a connected one, which then misses it without power.
  const isInDoubt = ({ device }: DeviceController) =>
    !device.isWayIntoMesh && told.isToldSince(surelyAt(device));

  /** `begunAt` is when the first member was asked: in a large group, a round takes a while. */
  async function ask(member: DeviceController, begunAt: number): Promise<boolean> {
    const { device } = member;
    const askedAt = performance.now();
    const isThere = await answers(device);
    if (!isThere) unread.add(member);
    if (!isThere || !told.isToldSince(begunAt - SURE_MS)) {
      told.noteMissed(device, surelyAt(device));
    }
    runInAction(() => {
      if (isThere) device.heardAt = askedAt;
      device.silentSince = isThere ? undefined : performance.now();
    });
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

  const stopFollowing = reaction(
    () => group.connectedMembers,
    (now, before) => {
      const gone = before.filter((member) => !now.includes(member));
      for (const member of now.length === 0 ? group.members : gone) unread.add(member);
      if (now.length > 0) return;
      // What the group was told just before may have got lost with the last link, for all members.
      for (const { device } of group.members) told.noteMissed(device, surelyAt(device));
    },
  );
  try {
    for (;;) {
      await untilIdle();
      const begunAt = performance.now();
      const present: DeviceController[] = [];
      for (const member of group.members) {
        const { device } = member;
        if (device.isWayIntoMesh) device.heardAt = begunAt;
        const isFree = device.link === 'disconnected' || device.link === 'ready';
        if (!isFree || !(isOld(member) || isInDoubt(member))) continue;
        await untilIdle();
        await tryWith(member, async () => {
          if (await ask(member, begunAt)) present.push(member);
        });
      }
      for (const member of present.filter(isOld)) {
        await untilIdle();
        await tryWith(member, () => read(member));
      }
      await pause(ROUND_PAUSE_MS, signal);
    }
  } finally {
    stopFollowing();
    const endedAt = performance.now();
    // When somebody changes the group and leaves its page at once, its members are asked a last time. The next visit
    // to the page then knows who has missed the change.
    for (const member of group.members.filter(isInDoubt)) {
      if (member.device.isOnline) await tryWith(member, () => ask(member, endedAt));
    }
  }
}
