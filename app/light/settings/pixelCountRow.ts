/*
 * Shows the stored pixel count as a settings row while at least one effect for the light's model
 * and driver type has a 'pixel' control, and opens chooseValue for it.
 */
import { LengthIcon } from '../../common/icon/icons';
import { effectsOf } from '../../device/families/effectsOf';
import { chooseValue } from './chooseValue';
import type { SettingsRow } from './SettingsRow';

/** How long a run of the effects is. */
export const pixelCountRow = {
  key: 'pixelCount',
  icon: LengthIcon,
  title: 'pixelCount',
  isForGroups: true,
  isShown: ({ model, state }) =>
    effectsOf(model, state.lightsDriverType).some(({ controls }) => controls.includes('pixel')),
  value: ({ state }) => String(state.lfx.pixelCount),
  open: (light) => void chooseValue(light, 'pixel'),
} satisfies SettingsRow;
