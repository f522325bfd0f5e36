import type { Argb } from '../../base/color';
import { EditIcon } from '../icon/icons';
import styles from './ColorChipRow.module.css';
import { Swatch } from './Swatch';

export interface ColorChip {
  color: Argb;
  /** What the color does: "Background". */
  label: string;
  /** The effect makes no use of it. */
  isDisabled?: boolean;
}

export interface ColorChipRowProps {
  /** What the colors are for. */
  label: string;
  chips: readonly ColorChip[];
  selectedIndex: number | undefined;
  onSelect: (index: number) => void;
}

/** Colors that each have a task of their own: the chosen one is edited elsewhere. */
export function ColorChipRow({ label, chips, selectedIndex, onSelect }: ColorChipRowProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div role="group" aria-label={label} className={styles.row}>
      {chips.map(({ color, label: name, isDisabled = false }, index) => (
        <div key={name} className={styles.chip} data-disabled={isDisabled || undefined}>
          <Swatch
            color={color}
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
