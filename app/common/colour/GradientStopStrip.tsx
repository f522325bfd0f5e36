import type { CSSProperties } from 'react';
import { type Argb, cssColour, hexOfColour } from '../../base/colour';
import { EditIcon } from '../icon/icons';
import styles from './GradientStopStrip.module.css';
import { gradientBands } from './gradientBands';
import { Swatch } from './Swatch';

export interface GradientStopStripProps {
  /** What the gradient is for. */
  label: string;
  colours: readonly Argb[];
  selectedIndex: number | undefined;
  onSelect: (index: number) => void;
}

/** A gradient with a handle for each of its colours: the chosen one is edited elsewhere. */
export function GradientStopStrip({
  label,
  colours,
  selectedIndex,
  onSelect,
}: GradientStopStripProps) {
  const stops = gradientBands(colours).map(
    ({ colour, position }) => `${cssColour(colour)} ${(position * 100).toFixed(2)}%`,
  );
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div
      role="group"
      aria-label={label}
      className={styles.strip}
      style={{ '--colours': `linear-gradient(to right, ${stops.join(', ')})` } as CSSProperties}
    >
      {colours.map((colour, index) => (
        <Swatch
          // biome-ignore lint/suspicious/noArrayIndexKey: a stop is its place; colours repeat
          key={index}
          colour={colour}
          name={`${index + 1}, ${hexOfColour(colour)}`}
          mark={EditIcon}
          isSelected={index === selectedIndex}
          onPress={() => onSelect(index)}
        />
      ))}
    </div>
  );
}
