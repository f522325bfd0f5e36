import { reaction, runInAction } from 'mobx';
import { logDebug } from '../../base/log';
import { pause } from '../../base/waiting';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { lookOf } from '../../device/session/LastLooks';

const ROUND_PAUSE_MS = 3000;
/** Whoever changes something needn't wait behind a question to another light. */
const IDLE_STEP_MS = 300;

/**
 * Members that may show something else than their group. Some were told with all others and haven't been asked since
 * whether they are there, the others had no power then.
 */
const doubts = new WeakMap<DeviceController, 'told' | 'missed'>();

interface Ways {
  /** Whether a light is there, which takes less than having it report. */
  answers: (device: Device) => Promise<boolean>;
  /** A light has power again. */
  onBack: () => void;
}

/**
 * All members of a mesh group hear what it is told, but nobody says so, and one without power misses it. Until the
 * signal is aborted, such members are looked for. Once they have reported, the group sees to it that they catch up.
 */
export async function awaitMembers(
  group: DeviceGroup,
  { answers, onBack }: Ways,
  signal: AbortSignal,
): Promise<void> {
  const isAside = ({ device }: DeviceController) => device.link === 'disconnected';

  async function ask(member: DeviceController): Promise<void> {
    const { device } = member;
    const wasSilent = device.silentSince !== undefined;
    const isThere = await answers(device);
    runInAction(() => {
      device.silentSince = isThere ? undefined : performance.now();
    });
    if (!isThere) doubts.set(member, 'missed');
    else {
      if (doubts.get(member) === 'missed') {
        await member.connect({ isUnlocked: true, retries: 0 }, signal);
        await member.disconnect();
      }
      doubts.delete(member);
      if (wasSilent) onBack();
    }
  }

  for (const member of group.members) {
    if (doubts.has(member) || !member.device.isConfigKnown) doubts.set(member, 'missed');
  }
  const stopNoting = reaction(
    () => group.speaker && lookOf(group.speaker.device),
    () => {
      for (const member of group.members) {
        if (isAside(member) && !doubts.has(member)) doubts.set(member, 'told');
      }
    },
  );
  try {
    for (;;) {
      for (const member of group.members) {
        if (!isAside(member) || !doubts.has(member)) continue;
        while (group.messenger?.isFresh !== false) await pause(IDLE_STEP_MS, signal);
        await ask(member).catch((error) => {
          signal.throwIfAborted();
          logDebug('awaitMembers', `${member.device.name}: ${error}`);
        });
      }
      await pause(ROUND_PAUSE_MS, signal);
    }
  } finally {
    stopNoting();
  }
}
