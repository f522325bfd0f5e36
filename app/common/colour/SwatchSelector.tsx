import type { CSSProperties } from 'react';
import { type Argb, cssColour, hexOfColour, isLightColour } from '../../base/colour';
import { useLongPress } from '../drag/useLongPress';
import { CheckIcon, type IconComponent } from '../icon/icons';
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

interface SwatchProps {
  colour: Argb;
  name: string;
  isSelected: boolean;
  isDisabled: boolean;
  onSelect: () => void;
  onLongPress: (() => void) | undefined;
}

function Swatch({ colour, name, isSelected, isDisabled, onSelect, onLongPress }: SwatchProps) {
  const hold = useLongPress(onLongPress);
  return (
    <button
      type="button"
      {...hold}
      className={styles.cell}
      aria-label={name}
      aria-pressed={isSelected}
      disabled={isDisabled}
      onClick={onSelect}
    >
      <span
        className={styles.swatch}
        data-light={isLightColour(colour) || undefined}
        style={{ '--colour': cssColour(colour) } as CSSProperties}
      >
        <CheckIcon className={styles.check} />
      </span>
    </button>
  );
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
          onSelect={() => onSelect(index)}
          onLongPress={onLongPress && (() => onLongPress(index))}
        />
      ))}
      {extra && (
        <button
          type="button"
          className={styles.cell}
          aria-label={extra.label}
          disabled={isDisabled}
          onClick={extra.onPress}
        >
          <span className={`${styles.swatch} ${styles.extra}`}>
            <extra.icon />
          </span>
        </button>
      )}
    </div>
  );
}
