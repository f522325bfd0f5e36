import type { DeviceController } from '../../device/session/DeviceController';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { DevicePasswordPageProps } from './DevicePasswordPage';
import { DEVICE_PASSWORD_PATH } from './passwordPaths';

/** Whether the user knows the password. The pages get it only to compare, never to show or pass on. */
export async function askPassword(
  controller: DeviceController,
  password: string,
): Promise<boolean> {
  const args: DevicePasswordPageProps = {
    controller,
    length: password.length,
    takesLetters: !/^\d*$/.test(password),
    isRight: (entry) => entry === password,
  };
  const isKnown = await services
    .get(NavigatorService)
    .push<boolean>(DEVICE_PASSWORD_PATH, { ...args });
  return isKnown === true;
}
