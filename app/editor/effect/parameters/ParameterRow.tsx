/*
 * Draws one row of an effect's settings by switching on `row.kind`, and turns what the control
 * reports into a settings object through `row.change`. Sliders, ranges and the color mixer pass
 * changes to `onDrag` and the end of a movement to `onDragEnd`. Options and switches have no
 * movement, so they call both at once.
 */
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { SwitchRow } from '../../../common/choice/SwitchRow';
import { ColorMixer } from '../../../common/color/ColorMixer';
import { RangeSliderRow } from '../../../common/slider/RangeSliderRow';
import { SliderRow } from '../../../common/slider/SliderRow';
import { messages } from '../../../l10n/messages';
import styles from './ParameterRow.module.css';
import type { Row } from './rows';

export interface ParameterRowProps {
  row: Row;
  /** Gets the settings that have changed; with each movement of a finger until `onDragEnd`. */
  onDrag: (settings: object) => void;
  onDragEnd: () => void;
}

/** What is as long or as wide as so many pixels. */
const inPixels: ReadonlySet<string> = new Set([
  'height',
  'lineLength',
  'spacing',
  'strokeWidth',
  'width',
]);

/** The control that a row asks for. */
export function ParameterRow({ row, onDrag, onDragEnd }: ParameterRowProps) {
  // A tap is a whole movement by itself. `onDrag` comes first, so that the new settings have
  // arrived when `onDragEnd` closes it.
  function change(settings: object): void {
    onDrag(settings);
    onDragEnd();
  }
  switch (row.kind) {
    case 'slider': {
      // The value may lie outside the range: a width of 20 on a panel 16 wide is shown as 16,
      // while the setting stays 20 until the slider is moved.
      const [minimum, maximum] = row.range;
      return (
        <SliderRow
          label={messages[row.label]}
          value={Math.min(maximum, Math.max(minimum, row.value))}
          minimum={minimum}
          maximum={maximum}
          isDisabled={row.isDisabled}
          {...(inPixels.has(row.label) && { formatValue: messages.pixelsValue, step: 1 })}
          onChange={(value) => onDrag(row.change(value))}
          onChangeEnd={onDragEnd}
        />
      );
    }
    case 'range':
      return (
        <RangeSliderRow
          label={messages[row.label]}
          endLabels={[messages.rangeFrom, messages.rangeTo]}
          value={row.value}
          minimum={row.range[0]}
          maximum={row.range[1]}
          onChange={(value) => onDrag(row.change(value))}
          onChangeEnd={onDragEnd}
        />
      );
    // The text keys become words here, while value and icon go on as they are. A `Row` no longer
    // tells the type of its values, hence `as never`: the row relies on getting back one of its
    // own choices.
    case 'choice':
      return (
        <div className={styles.choices}>
          <OptionSelector
            label={messages[row.label]}
            layout={row.isPlain ? 'icons' : 'chips'}
            value={row.value}
            options={row.choices.map(({ label, ...choice }) => ({
              ...choice,
              label: messages[label],
            }))}
            onChange={(value) => change(row.change(value as never))}
          />
        </div>
      );
    case 'switch':
      return (
        <div className={styles.switch}>
          <SwitchRow
            label={messages[row.label]}
            isSelected={row.value}
            onChange={(isOn) => change(row.change(isOn))}
          />
        </div>
      );
    case 'color':
      return (
        <ColorMixer
          color={row.value}
          onChange={(color) => onDrag(row.change(color))}
          onChangeEnd={onDragEnd}
        />
      );
  }
}
