import type { DeviceController } from '../../device/session/DeviceController';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { devicePassword } from '../pages';

/** Whether the user knows the password. The pages get it only to compare, never to show or pass on. */
export async function askPassword(
  controller: DeviceController,
  password: string,
): Promise<boolean> {
  const isKnown = await services.get(NavigatorService).open(devicePassword, {
    controller,
    length: password.length,
    takesLetters: !/^\d*$/.test(password),
    isRight: (entry) => entry === password,
  });
  return isKnown === true;
}
