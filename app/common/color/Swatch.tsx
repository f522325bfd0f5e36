import type { CSSProperties } from 'react';
import { type Argb, cssColor, isLightColor } from '../../base/color';
import { PressableArea } from '../button/PressableArea';
import { CheckIcon, type IconComponent } from '../icon/icons';
import styles from './Swatch.module.css';

export interface SwatchProps {
  color: Argb;
  /** Given when the swatch stands for several colors that turn into each other. */
  gradient?: readonly Argb[] | undefined;
  /** How the color is told to those who don't see it. */
  name: string;
  isSelected: boolean;
  /** Nobody has put a color of their own there yet. */
  isFree?: boolean;
  /** Marks the selected color. */
  mark?: IconComponent;
  isDisabled?: boolean;
  onPress: () => void;
  onLongPress?: (() => void) | undefined;
}

/** One round color to choose, for rows of them. */
export function Swatch({
  color,
  gradient,
  name,
  isSelected,
  isFree = false,
  mark: Mark = CheckIcon,
  isDisabled = false,
  onPress,
  onLongPress,
}: SwatchProps) {
  const shown = gradient
    ? `linear-gradient(to right, ${gradient.map(cssColor).join()})`
    : cssColor(color);
  return (
    <PressableArea
      label={name}
      aria-pressed={isSelected}
      className={styles.swatch}
      pressedScale={0.88}
      isDisabled={isDisabled}
      onPress={onPress}
      onLongPress={onLongPress}
    >
      <span
        className={styles.color}
        data-light={isLightColor(color) || undefined}
        data-free={isFree || undefined}
        style={{ '--color': shown } as CSSProperties}
      >
        <Mark className={styles.mark} />
      </span>
    </PressableArea>
  );
}
