/*
 * Shows what a light does when its power returns, and lets the user change it. The row and the
 * sheet take the current state from startupState and the texts from startupTexts, so they agree.
 */
import { PowerOnStateIcon } from '../../../common/icon/icons';
import { showChoiceSheet } from '../../../common/sheet/showChoiceSheet';
import { DeviceStartupState } from '../../../device/enumerations';
import { messages, type TextKey } from '../../../l10n/messages';
import type { Light } from '../../Light';
import { controllerSettings } from '../controllerSettings';
import type { SettingsRow } from '../SettingsRow';

const startupTexts: Readonly<Record<DeviceStartupState, TextKey>> = {
  lightOff: 'lightOff',
  lightOn: 'lightOn',
  keepLast: 'sameAsBeforePowerOff',
};

/**
 * The fallback is for display: it is what the row tells and the sheet marks, but it isn't sent
 * unless chosen.
 */
const startupState = (light: Light) => controllerSettings(light).powerOnState ?? 'keepLast';

export const powerOnStateRow: SettingsRow = {
  key: 'powerOnState',
  icon: PowerOnStateIcon,
  title: 'powerOnState',
  explanation: (light) => messages[startupTexts[startupState(light)]],
  open: (light) => void choosePowerOnState(light),
};

/**
 * Waits for the sheet before it talks to the device. If no state comes back, the light stays as it
 * is.
 */
async function choosePowerOnState(light: Light): Promise<void> {
  const chosen = await showChoiceSheet({
    title: messages.powerOnState,
    value: startupState(light),
    options: DeviceStartupState.members.map((value) => ({
      value,
      label: messages[startupTexts[value]],
    })),
  });
  if (chosen) await light.change((device) => device.setStartupState(chosen));
}
