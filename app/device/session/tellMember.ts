import type { LightPlace } from '../operations/LightPlace';
import { bindOperations } from './bindOperations';
import type { DeviceController } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import { type LightAction, operationsOf } from './DeviceTarget';
import { lightsAt } from './lightsAt';
import { nearestOperations } from './nearestOperations';
import { standsIn, tellNearest } from './standIns';
import type { ToldChange } from './ToldChanges';

/** Has one member of a group do something by itself, as near to what the others show as it can. */
export async function runOnMember(
  group: DeviceGroup,
  member: DeviceController,
  action: LightAction,
  at?: LightPlace,
): Promise<void> {
  const reached = lightsAt(member, at);
  if (group.kind === 'mesh') {
    const through = group.messenger;
    const isReady = !through || member.device.link === 'ready';
    const device = isReady
      ? operationsOf(member, at)
      : bindOperations({ controller: member, place: at ?? {}, through });
    await action(device, standsIn(member, group, at) ? [] : reached, false);
    await tellNearest(member, group, at);
    return;
  }
  const [shown] = group.shownMember ? lightsAt(group.shownMember, at) : [];
  const device = nearestOperations(operationsOf(member, at), member.device, reached[0], shown);
  await action(device, reached, false);
}

/**
 * Has a member hear something by itself. In a mesh that takes longer than a message for all: what people have told the
 * group meanwhile counts as missed, so that their newest choice holds in the end.
 */
export async function tellAlone(
  group: DeviceGroup,
  member: DeviceController,
  tell: () => Promise<unknown>,
): Promise<void> {
  const begunAt = Date.now();
  await tell();
  if (group.kind === 'mesh') group.told.noteOvertaken(member.device, begunAt);
}

/** Has a member that is back hear what people have changed for its group meanwhile. */
export async function tellMissed(group: DeviceGroup, member: DeviceController): Promise<void> {
  const { device } = member;
  const begunAt = performance.now();
  const ask = ({ name, args, place }: ToldChange) => {
    const action: LightAction = (operations) =>
      (operations[name] as (...args: readonly unknown[]) => Promise<void>)(...args);
    return runOnMember(group, member, action, place);
  };
  const due = group.told.take(device);
  if (due.length === 0) return;
  try {
    await tellAlone(group, member, () => Promise.all(due.map(ask)));
  } catch (error) {
    group.told.noteLost(device, performance.now() - begunAt);
    throw error;
  }
}
