import type { CSSProperties } from 'react';
import { type Argb, cssColor } from '../../base/color';
import { steadyDeadZone } from '../drag/DragTracker';
import { RangeInput } from '../drag/RangeInput';
import type { IconComponent } from '../icon/icons';
import { steady } from '../steady';
import { ColorDot } from './ColorDot';
import { upwards } from './geometry';
import { percentText } from './percentText';
import { type SliderValueProps, useSlider } from './useSlider';
import styles from './VerticalSlider.module.css';

export interface VerticalSliderProps extends SliderValueProps {
  label: string;
  /** Stands at the bottom of the bar. */
  icon?: IconComponent;
  formatValue?: ((value: number) => string) | undefined;
  /** Colors of the whole bar from the bottom up; a knob then marks the value. */
  colors?: readonly Argb[] | undefined;
  /** Of the bar alone, in pixels. */
  height?: number;
}

/**
 * A large bar that fills from the bottom. The value moves with the finger wherever that is put down,
 * and stays still under a tap and under a finger that rests.
 */
export const VerticalSlider = steady(function VerticalSlider({
  label,
  icon: Icon,
  formatValue,
  colors,
  height = 220,
  minimum = 0.01,
  ...settings
}: VerticalSliderProps) {
  const slider = useSlider(
    { minimum, ...settings },
    { geometry: upwards, isRelative: true, deadZone: steadyDeadZone },
  );
  const valueText = (formatValue ?? percentText)(slider.value);
  return (
    <div className={styles.slider} data-disabled={settings.isDisabled || undefined}>
      <span className={styles.value}>
        {colors && !formatValue ? (
          <ColorDot colors={colors} fraction={slider.fraction} />
        ) : (
          valueText
        )}
      </span>
      <div
        {...slider.area}
        className={styles.bar}
        data-active={slider.isActive || undefined}
        style={{ height, '--fraction': slider.fraction } as CSSProperties}
      >
        <RangeInput {...slider.input} label={label} valueText={valueText} />
        {colors ? (
          <div
            className={styles.colors}
            style={{ background: `linear-gradient(to top, ${colors.map(cssColor).join(', ')})` }}
          >
            <div className={styles.knob} />
          </div>
        ) : (
          <div className={styles.fill} />
        )}
        {Icon && (
          <span className={styles.icon}>
            <Icon />
          </span>
        )}
      </div>
    </div>
  );
});
