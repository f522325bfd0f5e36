import { ResetIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { controllerSettings } from '../controllerSettings';
import type { SettingsRow } from '../SettingsRow';

/** How often people switch off and on. What lights count differs. */
const TIMES = 5;

/** Older controllers don't tell whether they have it. */
export const powerResetRow: SettingsRow = {
  key: 'powerReset',
  icon: ResetIcon,
  title: 'resetByPower',
  explanation: () => messages.resetByPowerHint(TIMES),
  isShown: (light) => controllerSettings(light).isPowerResetEnabled !== undefined,
  isOn: (light) => controllerSettings(light).isPowerResetEnabled === true,
  switchTo: (light, isOn) => light.change((device) => device.configResetDeviceArgs(isOn)),
};
