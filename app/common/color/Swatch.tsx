import type { CSSProperties } from 'react';
import { type Argb, cssColor, isLightColor } from '../../base/color';
import { PressableArea } from '../button/PressableArea';
import { CheckIcon, type IconComponent } from '../icon/icons';
import styles from './Swatch.module.css';

export interface SwatchProps {
  color: Argb;
  /** How the color is told to those who don't see it. */
  name: string;
  isSelected: boolean;
  /** Marks the selected color. */
  mark?: IconComponent;
  isDisabled?: boolean;
  onPress: () => void;
  onLongPress?: (() => void) | undefined;
}

/** One round color to choose, for rows of them. */
export function Swatch({
  color,
  name,
  isSelected,
  mark: Mark = CheckIcon,
  isDisabled = false,
  onPress,
  onLongPress,
}: SwatchProps) {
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
        style={{ '--color': cssColor(color) } as CSSProperties}
      >
        <Mark className={styles.mark} />
      </span>
    </PressableArea>
  );
}
