import { type Argb, cssColor, gradientColor } from '../../base/color';
import styles from './tile.module.css';

export interface ColorDotProps {
  /** Evenly spaced along a slider. */
  colors: readonly Argb[];
  /** Where the slider stands, from 0 to 1. */
  fraction: number;
}

/** What a slider of colors is set to: a number would tell nobody. */
export function ColorDot({ colors, fraction }: ColorDotProps) {
  const stops = colors.map((color, index) => ({ color, position: index / (colors.length - 1) }));
  return (
    <span
      aria-hidden="true"
      className={styles.color}
      style={{ background: cssColor(gradientColor(stops, fraction)) }}
    />
  );
}
