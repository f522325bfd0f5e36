import { logWarn } from '../../base/log';
import type { HomeAccount } from '../../cloud/HomeAccount';
import { DeviceDisconnectedException } from '../../device/command/DeviceExceptions';
import type { DeviceController } from '../../device/session/DeviceController';
import { uuidOfSet } from '../../device/session/DeviceGroup';
import type { GroupRepository } from '../../store/GroupRepository';

export interface ResetParts {
  account: Pick<HomeAccount, 'remove'>;
  groups: Pick<GroupRepository, 'find'>;
}

/**
 * Has a controller forget all that it was told, with the code that it gives at the press of its button. Afterwards it
 * belongs to nobody, and neither do those that it has led.
 */
export async function resetByButton(
  controller: DeviceController,
  code: string,
  { account, groups }: ResetParts,
): Promise<void> {
  const { device, operations } = controller;
  const { compoundDevice } = device.config;
  const forget = (codes: readonly string[], uuids: readonly string[]) =>
    account
      .remove(codes, uuids)
      .catch((error) => logWarn('resetByButton', `still in the account: ${error}`));
  if (compoundDevice) {
    const uuid = uuidOfSet(device.code, compoundDevice.groupId & 0x7f);
    const codes = groups.find(uuid)?.deviceCodes ?? [];
    // Nobody could add the others again while they wait for their leader.
    await operations.unbindGroup(compoundDevice.groupId);
    await forget(codes, [uuid]);
  }
  await operations.resetDevice(code).catch((error) => {
    // The controller may restart before it has answered.
    if (!(error instanceof DeviceDisconnectedException)) throw error;
  });
  if (!compoundDevice) await forget([device.code], []);
  await controller.disconnect();
}
