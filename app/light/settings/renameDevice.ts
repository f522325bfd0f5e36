import { HomeAccountService } from '../../cloud/HomeAccount';
import { DeviceNotOnlineException } from '../../device/command/DeviceExceptions';
import type { DeviceController } from '../../device/session/DeviceController';
import { services } from '../../shell/services';

/** Of a name that a light is given. */
export const LONGEST_NAME = 10;

/** Some models go by one name, whatever their user calls them. */
export const isToldItsName = ({ device: { model } }: DeviceController) =>
  !model.features.includes('disableAdvertisedNameChange');

/**
 * Gives a light another name. The light tells everyone that name from then on, and the phone and the user's account
 * know it, too. Fails when the light can't be told: its name then stays the same everywhere.
 */
export async function renameDevice(controller: DeviceController, name: string): Promise<void> {
  const newName = name.trim();
  if (newName === '') return;
  const { device, operations } = controller;
  if (isToldItsName(controller) && !device.isConnected) throw new DeviceNotOnlineException();
  await operations.rename(newName);
  await services.get(HomeAccountService).renameDevice(device.code, newName);
}
