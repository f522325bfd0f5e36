import { runInAction } from 'mobx';
import { logDebug } from '../../base/log';
import type { LightPlace } from '../operations/LightPlace';
import { isSame } from '../operations/PendingChanges';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { bindOperations } from './bindOperations';
import type { CommandRoad } from './CommandRoad';
import { lightsAt } from './lightsAt';
import { missingSide, nearestTo, sidePlayed, whiteOf } from './nearestLook';

/**
 * All members of a mesh group hear the same message, and those that can't show what it says go dark: strips without
 * white, for example, when the group is set to white. They then get a message of their own, with the nearest that
 * they can show.
 */

interface MeshGroup {
  readonly members: readonly CommandRoad[];
  readonly messenger: CommandRoad | undefined;
  /** The member whose lights stand for those of the group. */
  readonly shownMember: CommandRoad | undefined;
}

const isShown = ({ lfx, lfxLoopMode }: LightsConfigData, wanted: Partial<Lfx>): boolean =>
  lfxLoopMode === 'single' &&
  Object.entries(wanted).every(([name, value]) => isSame(lfx[name as keyof Lfx], value));

/** Whether the member shows the nearest to what its group plays now. */
export function standsIn(member: CommandRoad, group: MeshGroup, at?: LightPlace): boolean {
  const [lights] = lightsAt(member, at);
  const played = playedBy(group, at);
  if (!lights || !played || missingSide(member.device, lights) !== played.side) return false;
  return lights.standIn !== undefined && isShown(lights, lights.standIn);
}

const running = new WeakMap<MeshGroup, Promise<void>>();

/**
 * Tells the members that need it, one after the other. If the group is told something else meanwhile, that message
 * leaves first, and the members that are still due follow it.
 */
export function showNearest(group: MeshGroup, at?: LightPlace): Promise<void> {
  const work = running.get(group) ?? tellAll(group, at).finally(() => running.delete(group));
  running.set(group, work);
  return work;
}

async function tellAll(group: MeshGroup, at?: LightPlace): Promise<void> {
  for (let isDone = false; !isDone; ) {
    isDone = true;
    for (const member of group.members) if (await tellNearest(member, group, at)) isDone = false;
  }
}

/** Tells one member the nearest that it can show. False if there was nothing to tell, or no way to do so. */
export async function tellNearest(
  member: CommandRoad,
  group: MeshGroup,
  at: LightPlace = {},
): Promise<boolean> {
  const [lights] = lightsAt(member, at);
  const through = group.messenger;
  const played = playedBy(group, at);
  if (!lights || !through || !played || !member.device.isDriverKnown) return false;
  const isDark =
    sidePlayed(lights) === played.side && missingSide(member.device, lights) === played.side;
  // A member that somebody has set by itself stays as it is.
  if (!isDark && !standsIn(member, group, at)) return false;
  const nearest = nearestTo(played.lights.lfx, played.side, whiteOf(played.lights));
  if (isShown(lights, nearest)) return false;
  runInAction(() => {
    lights.standIn = nearest;
  });
  const device = bindOperations({ controller: member, place: at, through });
  try {
    await Promise.all([
      nearest.modeType === 'solidColor'
        ? device.setSolidColor(nearest.solidColor, nearest.brightness)
        : device.setSolidWhiteBrightness(nearest.whiteLightBrightness),
      isDark && device.setLfxMode(nearest.modeType, 1),
    ]);
    return true;
  } catch (error) {
    logDebug('standIns', `${member.device.name} not told: ${error}`);
    return false;
  }
}

function playedBy({ shownMember }: MeshGroup, at?: LightPlace) {
  const [lights] = shownMember ? lightsAt(shownMember, at) : [];
  const side = lights && sidePlayed(lights);
  return side && { lights, side };
}
