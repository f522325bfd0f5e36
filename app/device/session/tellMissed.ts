import type { DeviceController } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import { type LightAction, runOnMember } from './DeviceTarget';
import { fieldsOf } from './runOperation';
import type { ToldChange } from './ToldChanges';

/** Whether another phone has changed the same on any light of the group since: then that phone knows what holds. */
function isOvertaken(
  { name, args, place = {}, at }: ToldChange,
  { members }: DeviceGroup,
  controller: DeviceController,
): boolean {
  const askedAt = performance.now() - (Date.now() - at);
  const fields = fieldsOf(name, args as never, { controller, place });
  return members.some(({ changes }) => !changes.isNewest(fields, askedAt));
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
  try {
    const missed = group.told.take(device);
    await Promise.all(missed.filter((change) => !isOvertaken(change, group, member)).map(ask));
  } catch (error) {
    group.told.noteLost(device, performance.now() - begunAt);
    throw error;
  }
}
