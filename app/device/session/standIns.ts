import { runInAction } from 'mobx';
import { logDebug } from '../../base/log';
import type { LightPlace } from '../operations/LightPlace';
import { isSame } from '../operations/PendingChanges';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { bindOperations } from './bindOperations';
import type { DeviceController } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import { lightsAt } from './lightsAt';
import { missingSide, nearestTo, sidePlayed, whiteOf } from './nearestLook';

/**
 * A member of a group may be unable to show what the others do: a strip has no white, for example, when the group is
 * set to white. The member would be dark, so it is told the nearest that it can show.
 */

const isShown = ({ lfx, lfxLoopMode }: LightsConfigData, wanted: Partial<Lfx>): boolean =>
  lfxLoopMode === 'single' &&
  Object.entries(wanted).every(([name, value]) => isSame(lfx[name as keyof Lfx], value));

const shownBy = ({ shownMember }: DeviceGroup, at?: LightPlace) =>
  shownMember && lightsAt(shownMember, at)[0];

/** Whether the member shows what it was told instead of what its group plays now. */
export function standsIn(member: DeviceController, group: DeviceGroup, at?: LightPlace): boolean {
  const [lights] = lightsAt(member, at);
  const shown = shownBy(group, at);
  if (!lights?.standIn || !shown) return false;
  const isMissing = missingSide(member.device, lights) === sidePlayed(shown);
  return isMissing && isShown(lights, lights.standIn);
}

/** The lights of a member. Those that stand in count as showing what the others do, and differ only in their power. */
export function countedLights(
  member: DeviceController,
  group: DeviceGroup,
  at?: LightPlace,
): readonly LightsConfigData[] {
  const lights = lightsAt(member, at);
  const shown = shownBy(group, at);
  if (!shown || !standsIn(member, group, at)) return lights;
  return lights.map(({ isLightOn }) => ({ ...shown, isLightOn }));
}

/**
 * What a member is to be told beside what its group was told. When the group goes back to a side that the member has,
 * the member follows: before, it could only come near to the others.
 */
function nearestFor(
  member: DeviceController,
  group: DeviceGroup,
  at: LightPlace,
): Partial<Lfx> | undefined {
  const [lights] = lightsAt(member, at);
  const shown = shownBy(group, at);
  const missing = lights && missingSide(member.device, lights);
  if (!missing || !shown) return undefined;
  const played = sidePlayed(shown);
  if (sidePlayed(lights) === missing || standsIn(member, group, at)) {
    const { lfx, ...others } = played === missing ? shown : lights;
    return nearestTo(lfx, missing, whiteOf({ lfx, ...others }));
  }
  const { solidColor, brightness, whiteLightBrightness } = shown.lfx;
  if (!lights.standIn || !played || played === missing) return undefined;
  return played === 'white' ? { whiteLightBrightness } : { solidColor, brightness };
}

/** Gives whether there was anything to tell, and a way to do so. */
export async function tellNearest(
  member: DeviceController,
  group: DeviceGroup,
  at: LightPlace = {},
): Promise<boolean> {
  const [lights] = lightsAt(member, at);
  const through = group.kind === 'mesh' ? group.messenger : member;
  const wanted = member.device.isDriverKnown ? nearestFor(member, group, at) : undefined;
  if (!lights || !through || !wanted) return false;
  const { modeType, solidColor, brightness = 1, whiteLightBrightness = 1 } = wanted;
  const isDark = modeType !== undefined && !isShown(lights, { modeType });
  const isTold = isShown(lights, wanted);
  runInAction(() => {
    lights.standIn = modeType && wanted;
  });
  if (isTold) return false;
  const device = bindOperations({ controller: member, place: at, through });
  await Promise.all([
    solidColor === undefined
      ? device.setSolidWhiteBrightness(whiteLightBrightness)
      : device.setSolidColor(solidColor, brightness),
    isDark && device.setLfxMode(modeType, 1),
  ]);
  return true;
}

const running = new WeakMap<DeviceGroup, Promise<void>>();

/**
 * Tells the members of a mesh group that need it, one after the other. If the group is told something else meanwhile,
 * that message leaves first, and the members that are still due follow it.
 */
export function showNearest(group: DeviceGroup, at?: LightPlace): Promise<void> {
  const work = running.get(group) ?? tellAll(group, at).finally(() => running.delete(group));
  running.set(group, work);
  return work;
}

async function tellAll(group: DeviceGroup, at?: LightPlace): Promise<void> {
  for (let isDone = false; !isDone; ) {
    isDone = true;
    for (const member of group.members) {
      const isTold = await tellNearest(member, group, at).catch((error) =>
        logDebug('standIns', `${member.device.name} not told: ${error}`),
      );
      if (isTold) isDone = false;
    }
  }
}
