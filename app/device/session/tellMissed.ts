import type { DeviceController } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import { type LightAction, runOnMember } from './DeviceTarget';
import type { ToldChange } from './ToldChanges';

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
    await Promise.all(group.told.take(device).map(ask));
  } catch (error) {
    group.told.noteLost(device, performance.now() - begunAt);
    throw error;
  }
}
