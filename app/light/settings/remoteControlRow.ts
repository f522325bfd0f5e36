/*
 * Shows a settings switch for the remote control and sends each change to the device.
 */
import { RemoteControlIcon } from '../../common/icon/icons';
import { controllerSettings } from './controllerSettings';
import type { SettingsRow } from './SettingsRow';

export const remoteControlRow = {
  key: 'remoteControl',
  icon: RemoteControlIcon,
  title: 'allowRemoteControl',
  // Counts as on while the controller's settings don't say.
  isOn: (light) => controllerSettings(light).isRemoteControlEnabled ?? true,
  switchTo: (light, isOn) => light.change((device) => device.toggleRemoteControl(isOn)),
} satisfies SettingsRow;
