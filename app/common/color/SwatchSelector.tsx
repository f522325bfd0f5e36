import type { Argb } from '../../base/color';
import { IconButton } from '../button/IconButton';
import type { IconComponent } from '../icon/icons';
import { nameOfColor } from './nameOfColor';
import { Swatch } from './Swatch';
import styles from './SwatchSelector.module.css';

export interface SwatchSelectorProps {
  /** What the colors are for. */
  label: string;
  colors: readonly Argb[];
  selectedIndex: number | undefined;
  /** Called for the selected swatch too: pages may let go of it then. */
  onSelect: (index: number) => void;
  /** Holding a swatch: to edit or delete it. */
  onLongPress?: (index: number) => void;
  /** A round button after the swatches. */
  extra?: { label: string; icon: IconComponent; onPress: () => void };
  /** How a color is told to those who don't see it; by a word and its digits without this. */
  nameOf?: (color: Argb, index: number) => string;
  /** Places that the user may fill with colors of their own, and hasn't. */
  isFree?: (index: number) => boolean;
  isDisabled?: boolean;
  /** A fixed number of colors that fill the width together. */
  isSpread?: boolean;
}

/** Round colors to choose from. */
export function SwatchSelector({
  label,
  colors,
  selectedIndex,
  onSelect,
  onLongPress,
  extra,
  nameOf = nameOfColor,
  isFree,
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
      {colors.map((color, index) => (
        <Swatch
          // biome-ignore lint/suspicious/noArrayIndexKey: a swatch is its place; colors repeat
          key={index}
          color={color}
          name={nameOf(color, index)}
          isSelected={index === selectedIndex}
          isFree={isFree?.(index) ?? false}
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
