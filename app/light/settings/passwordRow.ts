import { PasswordIcon } from '../../common/icon/icons';
import { withBusy } from '../../common/waiting/withBusy';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { askPassword } from '../connect/askPassword';
import { overRadio } from '../connect/overRadio';
import { managePassword } from '../pages';
import type { SettingsRow } from './SettingsRow';

export const passwordRow: SettingsRow = {
  key: 'password',
  icon: PasswordIcon,
  title: 'devicePassword',
  open: ({ controller }) =>
    controller &&
    void overRadio(controller, () => openPassword(controller), messages.passwordNeedsBluetooth),
};

/** Only people who know the password may change it. */
async function openPassword(controller: DeviceController): Promise<void> {
  const read = () => withBusy(() => controller.readAccessPassword());
  let found = await read();
  if (found.done && found.value !== undefined) {
    if (!(await askPassword(controller, found.value))) return;
    // On the way, users who had forgotten the password may have removed it or set another one.
    found = await read();
  }
  if (!found.done) return;
  await services.get(NavigatorService).open(managePassword, { controller, password: found.value });
}
