import { runInAction } from 'mobx';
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
  const { device, changes } = member;
  const ask = ({ name, args, place }: ToldChange) => {
    const action: LightAction = (operations) =>
      (operations[name] as (...args: readonly unknown[]) => Promise<void>)(...args);
    return runOnMember(group, member, action, place);
  };
  const due = group.told.take(device);
  try {
    await Promise.all(due.filter((change) => !isOvertaken(change, group, member)).map(ask));
    if (changes.areWaiting) await member.settle();
  } catch (error) {
    runInAction(() => {
      for (const { missed } of due) missed[device.code] = true;
    });
    throw error;
  }
}
