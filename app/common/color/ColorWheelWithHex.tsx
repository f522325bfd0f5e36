import type { Argb } from '../../base/color';
import { ColorDigits } from './ColorDigits';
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
  return (
    <div className={styles.picker}>
      <ColorWheel
        size={size}
        color={value}
        onColor={onChange}
        onChangeEnd={() => onChangeEnd?.()}
        reportOnRelease={reportOnRelease}
      />
      <div className={styles.code}>
        <ColorDigits color={value} onChange={onChange} />
      </div>
    </div>
  );
}
