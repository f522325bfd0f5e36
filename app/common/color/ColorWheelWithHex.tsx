import { useState } from 'react';
import { type Argb, colorFromHex, hexOfColor } from '../../base/color';
import { ColorCodeField } from './ColorCodeField';
import { ColorWheel } from './ColorWheel';
import styles from './ColorWheelWithHex.module.css';

export interface ColorWheelWithHexProps {
  size?: number;
  value: Argb;
  onChange: (color: Argb) => void;
  onChangeEnd?: () => void;
  reportOnRelease?: boolean;
}

/** A color picked on the wheel or typed as six digits. */
export function ColorWheelWithHex({
  size = 240,
  value,
  onChange,
  onChangeEnd,
  reportOnRelease = false,
}: ColorWheelWithHexProps) {
  /** What the user is typing; until it makes a color, the last one stays. */
  const [draft, setDraft] = useState<string>();

  function type(digits: string): void {
    setDraft(digits);
    const typed = colorFromHex(digits);
    if (typed !== undefined && typed !== value) onChange(typed);
  }

  return (
    <div className={styles.picker}>
      <ColorWheel
        size={size}
        color={value}
        onColor={(picked) => {
          setDraft(undefined);
          onChange(picked);
        }}
        onChangeEnd={() => onChangeEnd?.()}
        reportOnRelease={reportOnRelease}
      />
      <div className={styles.code}>
        <ColorCodeField
          value={draft ?? hexOfColor(value)}
          onChange={type}
          onBlur={() => setDraft(undefined)}
        />
      </div>
    </div>
  );
}
