/*
 * Puts the wheel and the digits side by side on one value from the parent: both report through the
 * same onChange, and what the parent hands back reaches both.
 */
import type { Argb } from '../../base/color';
import { ColorDigits } from './ColorDigits';
import { ColorWheel } from './ColorWheel';
import styles from './ColorWheelWithHex.module.css';

export interface ColorWheelWithHexProps {
  size?: number;
  value: Argb;
  onChange: (color: Argb) => void;
  /**
   * Goes to the wheel only; the digits don't get it.
   */
  reportOnRelease?: boolean;
}

/** A color picked on the wheel or typed as six digits. */
export function ColorWheelWithHex({
  size = 240,
  value,
  onChange,
  reportOnRelease = false,
}: ColorWheelWithHexProps) {
  return (
    <div className={styles.picker}>
      <ColorWheel size={size} color={value} onColor={onChange} reportOnRelease={reportOnRelease} />
      <div className={styles.code}>
        <ColorDigits color={value} onChange={onChange} />
      </div>
    </div>
  );
}
