import type { DeviceController } from '../../device/session/DeviceController';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { devicePassword } from '../pages';

/**
 * Asks for a password; undefined if the user doesn't know it. The pages get the right one only to compare, never to
 * show or pass on.
 */
export function askPassword(controller: DeviceController, password: string) {
  return services.get(NavigatorService).open(devicePassword, {
    controller,
    length: password.length,
    takesLetters: !/^\d*$/.test(password),
    isRight: (entry) => entry === password,
  });
}
