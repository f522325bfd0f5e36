/*
 * Defines three settings rows: white together with color, the state after power returns, and the
 * reset by switching off and on. Each reads its value from the light when asked and keeps none
 * itself; changes go to the device through light.change. The two rows about power read through
 * controllerSettings, where values may be absent.
 */
import { PowerOnStateIcon, ResetIcon, WhiteIcon } from '../../../common/icon/icons';
import { showChoiceSheet } from '../../../common/sheet/showChoiceSheet';
import { DeviceStartupState } from '../../../device/enumerations';
import { messages, type TextKey } from '../../../l10n/messages';
import type { Light } from '../../Light';
import { controllerSettings } from '../controllerSettings';
import type { SettingsRow } from '../SettingsRow';

export const whiteWithColorRow: SettingsRow = {
  key: 'whiteWithColor',
  icon: WhiteIcon,
  title: 'coexistenceOfColoredAndWhite',
  // Takes both colors and cold white, as there is nothing to combine otherwise.
  isShown: ({ state: { lightsDriverType } }) =>
    lightsDriverType.color !== 'none' && lightsDriverType.cw !== 'none',
  isOn: ({ state }) => state.isWhiteLightCoexistWithRGB,
  switchTo: (light, isOn) => light.change((device) => device.setWhiteLightCoexistWithRGB(isOn)),
};

/**
 * The type demands a text for each state, so a new one can't be forgotten here.
 */
const startupTexts: Readonly<Record<DeviceStartupState, TextKey>> = {
  lightOff: 'lightOff',
  lightOn: 'lightOn',
  keepLast: 'sameAsBeforePowerOff',
};

/**
 * A controller that doesn't report the state is shown as keeping the last one.
 */
const startupState = (light: Light) => controllerSettings(light).powerOnState ?? 'keepLast';

export const powerOnStateRow: SettingsRow = {
  key: 'powerOnState',
  icon: PowerOnStateIcon,
  title: 'powerOnState',
  explanation: (light) => messages[startupTexts[startupState(light)]],
  open: (light) => void choosePowerOnState(light),
};

async function choosePowerOnState(light: Light): Promise<void> {
  const chosen = await showChoiceSheet({
    title: messages.powerOnState,
    value: startupState(light),
    options: DeviceStartupState.members.map((value) => ({
      value,
      label: messages[startupTexts[value]],
    })),
  });
  // Without a choice, nothing is sent.
  if (chosen) await light.change((device) => device.setStartupState(chosen));
}

/** Older controllers don't tell whether they have it. */
export const powerResetRow: SettingsRow = {
  key: 'powerReset',
  icon: ResetIcon,
  title: 'resetByPower',
  explanation: (light) => messages.resetByPowerHint(controllerSettings(light).powerResetCount ?? 5),
  // Only undefined hides the row. A controller that reports false shows it, switched off.
  isShown: (light) => controllerSettings(light).isPowerResetEnabled !== undefined,
  isOn: (light) => controllerSettings(light).isPowerResetEnabled === true,
  switchTo: (light, isOn) => light.change((device) => device.configResetDeviceArgs(isOn)),
};
