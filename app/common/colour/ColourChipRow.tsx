import type { Argb } from '../../base/colour';
import { EditIcon } from '../icon/icons';
import styles from './ColourChipRow.module.css';
import { Swatch } from './Swatch';

export interface ColourChip {
  colour: Argb;
  /** What the colour does: "Background". */
  label: string;
  /** The effect makes no use of it. */
  isDisabled?: boolean;
}

export interface ColourChipRowProps {
  /** What the colours are for. */
  label: string;
  chips: readonly ColourChip[];
  selectedIndex: number | undefined;
  onSelect: (index: number) => void;
}

/** Colours that each have a task of their own: the chosen one is edited elsewhere. */
export function ColourChipRow({ label, chips, selectedIndex, onSelect }: ColourChipRowProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div role="group" aria-label={label} className={styles.row}>
      {chips.map(({ colour, label: name, isDisabled = false }, index) => (
        <div key={name} className={styles.chip} data-disabled={isDisabled || undefined}>
          <Swatch
            colour={colour}
            name={name}
            mark={EditIcon}
            isSelected={index === selectedIndex}
            isDisabled={isDisabled}
            onPress={() => onSelect(index)}
          />
          <span aria-hidden="true">{name}</span>
        </div>
      ))}
    </div>
  );
}
