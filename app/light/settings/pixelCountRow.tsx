/*
 * Offers the pixel count as a settings row and, once that is opened, as a slider in a sheet. The
 * row and the sheet both start from the count in the light's state, and the slider takes its range
 * from the parameter for 'pixel'.
 */
import { LengthIcon } from '../../common/icon/icons';
import { showValueSheet } from '../../common/sheet/ValueSheet';
import { SliderRow } from '../../common/slider/SliderRow';
import { effectsOf } from '../../device/families/effectsOf';
import { messages } from '../../l10n/messages';
import type { Light } from '../Light';
import { valueParameterFor } from '../parameters/valueParameters';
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
  open: (light) => void choosePixelCount(light),
} satisfies SettingsRow;

async function choosePixelCount(light: Light): Promise<void> {
  // Only the minimum has a fallback, 1; maximum and step reach the slider as they come.
  const { minimum = 1, maximum, step } = valueParameterFor('pixel', light);
  const count = await showValueSheet<number>({
    title: messages.pixelCount,
    initialValue: light.state.lfx.pixelCount,
    content: (value, onChange) => (
      <SliderRow
        label={messages.pixels}
        value={value}
        onChange={onChange}
        minimum={minimum}
        maximum={maximum}
        step={step}
        stepButtons={{ less: messages.fewerPixels, more: messages.morePixels }}
      />
    ),
  });
  // A sheet that gives undefined changes nothing. The comparison is with undefined itself, so a
  // count of 0 would still be sent.
  if (count !== undefined) await light.change((device) => device.setLfxPixelCount(count));
}
