import type { CSSProperties, ReactNode } from 'react';
import { steadyDeadZone } from '../drag/DragTracker';
import { steady } from '../steady';
import { percentText } from './percentText';
import { type SliderValueProps, useSlider } from './useSlider';
import styles from './VerticalSlider.module.css';

export interface VerticalSliderProps extends SliderValueProps {
  label: string;
  /** Stands at the bottom of the bar. */
  icon?: ReactNode;
  formatValue?: ((value: number) => string) | undefined;
  /** Of the bar alone, in pixels. */
  height?: number;
}

/**
 * A large bar that fills from the bottom. The value moves with the finger wherever that is put down,
 * and stays still under a tap and under a finger that rests.
 */
export const VerticalSlider = steady(function VerticalSlider({
  label,
  icon,
  formatValue = percentText,
  height = 220,
  minimum = 0.01,
  ...settings
}: VerticalSliderProps) {
  const slider = useSlider(
    { minimum, ...settings },
    { isVertical: true, isRelative: true, deadZone: steadyDeadZone },
  );
  const valueText = formatValue(slider.value);
  return (
    <div className={styles.slider} data-disabled={settings.isDisabled || undefined}>
      <span className={styles.value}>{valueText}</span>
      <div
        {...slider.area}
        className={styles.bar}
        data-active={slider.isActive || undefined}
        style={{ height, '--fraction': slider.fraction } as CSSProperties}
      >
        <input
          {...slider.input}
          type="range"
          className={styles.input}
          aria-label={label}
          aria-valuetext={valueText}
        />
        <div className={styles.fill} />
        {icon && <span className={styles.icon}>{icon}</span>}
      </div>
    </div>
  );
});
