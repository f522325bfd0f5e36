/*
 * Lets the user pick a number in a sheet and gives it to the light once the sheet has closed.
 * Range, step and format come from the parameter as it is for this light. While the slider moves,
 * it reports to the sheet and not to the light.
 */
import { showValueSheet } from '../../common/sheet/ValueSheet';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { Light } from '../Light';
import {
  setValue,
  type ValueParameterName,
  valueParameterFor,
} from '../parameters/valueParameters';

/** Asks for a value of the light, in a sheet for those who set it once. */
export async function chooseValue(light: Light, name: ValueParameterName): Promise<void> {
  const { label, valueIn, format, minimum, maximum, step } = valueParameterFor(name, light);
  const title = messages[name === 'pixel' ? 'pixelCount' : label];
  const steps = { less: messages.fewerPixels, more: messages.morePixels };
  const chosen = await showValueSheet<number>({
    title,
    initialValue: valueIn(light.state),
    content: (value, onChange) => (
      <SliderRow
        label={name === 'pixel' ? messages.pixels : title}
        value={value}
        onChange={onChange}
        formatValue={format}
        minimum={minimum}
        maximum={maximum}
        step={step}
        stepButtons={name === 'pixel' ? steps : undefined}
      />
    ),
  });
  // Compared with `undefined` rather than tested for truth, so that a chosen 0 is still set.
  if (chosen !== undefined) await setValue(light, name, chosen);
}
