/*
 * Puts a wheel into a value sheet, which keeps the turned value until it is confirmed or dropped.
 */
import type { Asked } from '../overlay/openModal';
import { WheelPicker, type WheelPickerProps } from '../wheel/WheelPicker';
import { showValueSheet } from './ValueSheet';

export interface PickerSheetOptions<Value>
  extends Omit<WheelPickerProps<Value>, 'label' | 'onChange'> {
  title: string;
  subtitle?: string;
}

/** Asks for one value out of many, on a wheel. */
export function showPickerSheet<Value>({
  title,
  subtitle,
  value,
  ...wheel
}: PickerSheetOptions<Value>): Asked<Value> {
  return showValueSheet<Value>({
    title,
    subtitle,
    initialValue: value,
    // The wheel shows the sheet's current value, not the one passed in, so it follows every turn.
    content: (chosen, choose) => (
      <WheelPicker {...wheel} label={title} value={chosen} onChange={choose} />
    ),
  });
}
