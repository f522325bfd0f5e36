import type { CSSProperties } from 'react';
import { steadyDeadZone } from '../drag/DragTracker';
import { RangeInput } from '../drag/RangeInput';
import type { IconComponent } from '../icon/icons';
import { steady } from '../steady';
import styles from './BarSlider.module.css';
import { alongRow } from './geometry';
import { percentText } from './percentText';
import { type SliderValueProps, useSlider } from './useSlider';

export interface BarSliderProps extends SliderValueProps {
  label: string;
  icon?: IconComponent;
  formatValue?: ((value: number) => string) | undefined;
}

const geometry = alongRow(0);

/**
 * A bar as wide as its container that fills from the left. The value moves with the finger wherever
 * that is put down, so that a touch in the dark never makes it jump.
 */
export const BarSlider = steady(function BarSlider({
  label,
  icon: Icon,
  formatValue = percentText,
  minimum = 0.01,
  ...settings
}: BarSliderProps) {
  const slider = useSlider(
    { minimum, ...settings },
    { geometry, isRelative: true, deadZone: steadyDeadZone },
  );
  const valueText = formatValue(slider.value);
  return (
    <div
      {...slider.area}
      className={styles.bar}
      data-active={slider.isActive || undefined}
      data-disabled={settings.isDisabled || undefined}
      style={{ '--fraction': slider.fraction } as CSSProperties}
    >
      <RangeInput {...slider.input} label={label} valueText={valueText} />
      <div className={styles.fill} />
      {Icon && <Icon />}
      <span className={styles.label}>{label}</span>
      <span className={styles.value}>{valueText}</span>
    </div>
  );
});
