/*
 * Switches whether white may shine together with the colors.
 */
import { WhiteIcon } from '../../../common/icon/icons';
import type { SettingsRow } from '../SettingsRow';

export const whiteWithColorRow: SettingsRow = {
  key: 'whiteWithColor',
  icon: WhiteIcon,
  title: 'coexistenceOfColoredAndWhite',
  // Both drivers are needed: a light with colors but no cold white doesn't get the row.
  isShown: ({ state: { lightsDriverType } }) =>
    lightsDriverType.color !== 'none' && lightsDriverType.cw !== 'none',
  isOn: ({ state }) => state.isWhiteLightCoexistWithRGB,
  switchTo: (light, isOn) => light.change((device) => device.setWhiteLightCoexistWithRGB(isOn)),
};
