import type { CSSProperties } from 'react';
import { type Argb, cssColor } from '../../base/color';
import { EditIcon } from '../icon/icons';
import { useSelectedInSight } from '../scroll/useSelectedInSight';
import styles from './GradientStopStrip.module.css';
import { gradientBands } from './gradientBands';
import { nameOfColor } from './nameOfColor';
import { Swatch } from './Swatch';

export interface GradientStopStripProps {
  /** What the gradient is for. */
  label: string;
  colors: readonly Argb[];
  selectedIndex: number | undefined;
  onSelect: (index: number) => void;
}

/** A gradient with a handle for each of its colors: the chosen one is edited elsewhere. */
export function GradientStopStrip({
  label,
  colors,
  selectedIndex,
  onSelect,
}: GradientStopStripProps) {
  const stops = gradientBands(colors).map(
    ({ color, position }) => `${cssColor(color)} ${(position * 100).toFixed(2)}%`,
  );
  const row = useSelectedInSight<HTMLDivElement>(selectedIndex);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div ref={row} role="group" aria-label={label} className={styles.row}>
      <div
        className={styles.strip}
        style={{ '--colors': `linear-gradient(to right, ${stops.join(', ')})` } as CSSProperties}
      >
        {colors.map((color, index) => (
          <Swatch
            // biome-ignore lint/suspicious/noArrayIndexKey: a stop is its place; colors repeat
            key={index}
            color={color}
            name={`${index + 1}, ${nameOfColor(color)}`}
            mark={EditIcon}
            isSelected={index === selectedIndex}
            onPress={() => onSelect(index)}
          />
        ))}
      </div>
    </div>
  );
}
