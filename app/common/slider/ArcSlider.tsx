/*
 * Draws a ring slider from a single fraction that `useSlider` derives from the value. The fraction
 * turns the knob through `--angle` and sets the length of the dash that fills the arc, while
 * `RangeInput` carries the label and the spoken value.
 */
import type { CSSProperties, ReactNode } from 'react';
import { RangeInput } from '../drag/RangeInput';
import { alongArc } from '../slider/geometry';
import { type SliderValueProps, useSlider } from '../slider/useSlider';
import styles from './ArcSlider.module.css';

export interface ArcSliderProps extends SliderValueProps {
  label: string;
  formatValue?: (value: number) => string;
  /** In pixels. */
  size?: number;
  /** Stands in the middle: the value in large, a name, a button. */
  children?: ReactNode;
}

/**
 * In degrees; the other 70 stay open at the bottom. Touch geometry, knob and drawn arc share this
 * number, so they must change together.
 */
const SWEEP = 290;
const RING_WIDTH = 20;
const geometry = alongArc(SWEEP, RING_WIDTH);

/**
 * In units of the 100 by 100 view box, whose middle is 50 50.
 */
const RADIUS = 50 - 5;
/**
 * A share of 0.5 gives angle 0 and so the top, "50 5"; 0 lies 145 degrees to the left of it, 1 as
 * far to the right.
 */
function pointAt(share: number): string {
  const angle = ((share - 0.5) * SWEEP * Math.PI) / 180;
  return `${50 + RADIUS * Math.sin(angle)} ${50 - RADIUS * Math.cos(angle)}`;
}
/**
 * The flags "1 1" choose the long way round, clockwise; the short way would cross the gap.
 */
const ARC = `M${pointAt(0)}A${RADIUS} ${RADIUS} 0 1 1 ${pointAt(1)}`;

/** A value on a large ring that is open at the bottom. */
export function ArcSlider({
  label,
  formatValue = String,
  size = 220,
  children,
  ...settings
}: ArcSliderProps) {
  const slider = useSlider(settings, { geometry });
  return (
    <div
      {...slider.area}
      className={styles.slider}
      data-active={slider.isActive || undefined}
      data-disabled={settings.isDisabled || undefined}
      style={
        {
          '--size': `${size}px`,
          '--angle': `${(slider.fraction - 0.5) * SWEEP}deg`,
        } as CSSProperties
      }
    >
      <RangeInput {...slider.input} label={label} valueText={formatValue(slider.value)} />
      <div className={styles.ring}>
        <svg aria-hidden role="presentation" viewBox="0 0 100 100">
          <path d={ARC} className={styles.track} />
          <path
            d={ARC}
            pathLength={1}
            strokeDasharray={`${Math.max(slider.fraction, 0.001)} 2`}
            className={styles.filled}
          />
        </svg>
        <div className={styles.hand}>
          <div className={styles.knob} />
        </div>
      </div>
      <div className={styles.middle}>{children}</div>
    </div>
  );
}
