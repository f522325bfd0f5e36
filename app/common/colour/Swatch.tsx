import type { CSSProperties } from 'react';
import { type Argb, cssColour, isLightColour } from '../../base/colour';
import { PressableArea } from '../button/PressableArea';
import { CheckIcon, type IconComponent } from '../icon/icons';
import styles from './Swatch.module.css';

export interface SwatchProps {
  colour: Argb;
  /** How the colour is told to those who don't see it. */
  name: string;
  isSelected: boolean;
  /** Marks the selected colour. */
  mark?: IconComponent;
  isDisabled?: boolean;
  onPress: () => void;
  onLongPress?: (() => void) | undefined;
}

/** One round colour to choose, for rows of them. */
export function Swatch({
  colour,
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
        className={styles.colour}
        data-light={isLightColour(colour) || undefined}
        style={{ '--colour': cssColour(colour) } as CSSProperties}
      >
        <Mark className={styles.mark} />
      </span>
    </PressableArea>
  );
}
