import type { CSSProperties, ReactNode } from 'react';
import { RangeInput } from '../drag/RangeInput';
import type { SliderState } from '../slider/useSlider';
import styles from './KnobDial.module.css';

export interface KnobDialProps {
  slider: SliderState;
  label: string;
  valueText: string;
  /** What the ring is painted with, as a CSS background. */
  ring: string;
  children: ReactNode;
}

/** A ring with an opening at the bottom and a mark on it. Moving up or right turns it on. */
export function KnobDial({ slider, label, valueText, ring, children }: KnobDialProps) {
  return (
    <div
      {...slider.area}
      className={styles.knob}
      data-active={slider.isActive || undefined}
      data-disabled={slider.input.disabled || undefined}
      style={{ '--fraction': slider.fraction, '--ring': ring } as CSSProperties}
    >
      <RangeInput {...slider.input} label={label} valueText={valueText} />
      <div className={styles.ring} />
      <div className={styles.hand}>
        <div className={styles.mark} />
      </div>
      <div className={styles.middle}>{children}</div>
    </div>
  );
}
