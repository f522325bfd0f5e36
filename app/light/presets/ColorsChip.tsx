import type { CSSProperties } from 'react';
import { type Argb, cssColor } from '../../base/color';
import { PressableArea } from '../../common/button/PressableArea';
import styles from './PresetPicker.module.css';

export interface ColorsChipProps {
  label: string;
  colors: readonly Argb[];
  /** The colors turn into each other; otherwise they stand side by side. */
  isGradient: boolean;
  isSelected: boolean;
  onPress: () => void;
}

/** Several colors to choose as one. */
export function ColorsChip({ label, colors, isGradient, isSelected, onPress }: ColorsChipProps) {
  return (
    <PressableArea
      label={label}
      aria-pressed={isSelected}
      className={styles.chip}
      onPress={onPress}
    >
      <span
        className={styles.colors}
        style={{ '--colors': cssColors(colors, isGradient) } as CSSProperties}
      />
    </PressableArea>
  );
}

export function cssColors(colors: readonly Argb[], isGradient: boolean): string {
  const share = 100 / Math.max(colors.length, 1);
  const stops = colors.map((color, index) =>
    isGradient ? cssColor(color) : `${cssColor(color)} ${share * index}% ${share * (index + 1)}%`,
  );
  // One color alone is no gradient to a browser.
  return `linear-gradient(to right, ${[...stops, ...(colors.length === 1 ? stops : [])].join(', ')})`;
}
