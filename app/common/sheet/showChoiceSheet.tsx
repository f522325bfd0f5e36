/*
 * Puts an option list into a value sheet: tapping an option only changes the value held there, and
 * confirming settles the answer.
 */
import { OptionSelector, type OptionSelectorProps } from '../choice/OptionSelector';
import type { Asked } from '../overlay/openModal';
import { showValueSheet } from './ValueSheet';

export interface ChoiceSheetOptions<Value>
  extends Pick<OptionSelectorProps<Value>, 'options' | 'renderOption'> {
  title: string;
  value: Value;
}

/** Asks for one of a few values, which all stand there. */
export const showChoiceSheet = <Value,>({
  title,
  value,
  ...choice
}: ChoiceSheetOptions<Value>): Asked<Value> =>
  showValueSheet<Value>({
    title,
    initialValue: value,
    // The title is also the selector's label, since the list has no other name.
    content: (chosen, choose) => (
      <OptionSelector {...choice} label={title} layout="list" value={chosen} onChange={choose} />
    ),
  });
