import { type Argb, hexOfColour } from '../../base/colour';
import { IconButton } from '../button/IconButton';
import type { IconComponent } from '../icon/icons';
import { Swatch } from './Swatch';
import styles from './SwatchSelector.module.css';

export interface SwatchSelectorProps {
  /** What the colours are for. */
  label: string;
  colours: readonly Argb[];
  selectedIndex: number | undefined;
  /** Called for the selected swatch too: pages may let go of it then. */
  onSelect: (index: number) => void;
  /** Holding a swatch: to edit or delete it. */
  onLongPress?: (index: number) => void;
  /** A round button after the swatches. */
  extra?: { label: string; icon: IconComponent; onPress: () => void };
  /** How a colour is told to those who don't see it; by its six digits without this. */
  nameOf?: (colour: Argb, index: number) => string;
  isDisabled?: boolean;
  /** A fixed number of colours that fill the width together. */
  isSpread?: boolean;
}

/** Round colours to choose from. */
export function SwatchSelector({
  label,
  colours,
  selectedIndex,
  onSelect,
  onLongPress,
  extra,
  nameOf = hexOfColour,
  isDisabled = false,
  isSpread = false,
}: SwatchSelectorProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div
      role="group"
      aria-label={label}
      className={styles.row}
      data-disabled={isDisabled || undefined}
      data-spread={isSpread || undefined}
    >
      {colours.map((colour, index) => (
        <Swatch
          // biome-ignore lint/suspicious/noArrayIndexKey: a swatch is its place; colours repeat
          key={index}
          colour={colour}
          name={nameOf(colour, index)}
          isSelected={index === selectedIndex}
          isDisabled={isDisabled}
          onPress={() => onSelect(index)}
          onLongPress={onLongPress && (() => onLongPress(index))}
        />
      ))}
      {extra && (
        <IconButton label={extra.label} isDisabled={isDisabled} onPress={extra.onPress}>
          <span className={styles.extra}>
            <extra.icon />
          </span>
        </IconButton>
      )}
    </div>
  );
}
