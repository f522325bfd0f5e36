import { ResetIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { controllerSettings } from '../controllerSettings';
import type { SettingsRow } from '../SettingsRow';

/** Older controllers don't tell whether they have it. */
export const powerResetRow: SettingsRow = {
  key: 'powerReset',
  icon: ResetIcon,
  title: 'resetByPower',
  explanation: (light) => messages.resetByPowerHint(controllerSettings(light).powerResetCount ?? 5),
  isShown: (light) => controllerSettings(light).isPowerResetEnabled !== undefined,
  isOn: (light) => controllerSettings(light).isPowerResetEnabled === true,
  switchTo: (light, isOn) => light.change((device) => device.configResetDeviceArgs(isOn)),
};
