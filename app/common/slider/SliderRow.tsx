import type { ReactNode } from 'react';
import type { Argb } from '../../base/color';
import { IconButton } from '../button/IconButton';
import { AddIcon, type IconComponent, LessIcon } from '../icon/icons';
import { steady } from '../steady';
import styles from './SliderRow.module.css';
import { SliderTrack, trackGeometry } from './SliderTrack';
import { type SliderValueProps, useSlider } from './useSlider';

export interface SliderRowProps extends SliderValueProps {
  label: string;
  /** Stands before the slider in place of the written label. */
  icon?: IconComponent;
  /** How the value is written. Without it, the value is a whole number and moves in whole steps. */
  formatValue?: ((value: number) => string) | undefined;
  /** Colors of the track, evenly spaced. */
  colors?: readonly Argb[] | undefined;
  /** Buttons that go one step down or up; they carry these names. */
  stepButtons?: { less: string; more: string } | undefined;
}

/** A value with its name, its slider and what it amounts to. */
export const SliderRow = steady(function SliderRow({
  label,
  icon: Icon,
  formatValue,
  step = formatValue ? undefined : 1,
  colors,
  stepButtons,
  ...settings
}: SliderRowProps) {
  const slider = useSlider({ ...settings, step }, { geometry: trackGeometry });
  const valueText = formatValue?.(slider.value) ?? String(Math.round(slider.value));

  // From here, screen readers tell what the step buttons have done to the value.
  const value = (
    <span className={styles.value} {...(stepButtons && { role: 'status' })}>
      {valueText}
    </span>
  );

  function stepButton(name: string, direction: 1 | -1, sign: ReactNode) {
    return (
      <IconButton
        label={name}
        isDisabled={settings.isDisabled || slider.fraction === (direction > 0 ? 1 : 0)}
        onPress={() => slider.stepBy(direction)}
      >
        {sign}
      </IconButton>
    );
  }

  return (
    <div className={styles.row} data-disabled={settings.isDisabled || undefined}>
      {!Icon && (
        <div className={styles.heading}>
          <span className={styles.label}>{label}</span>
          {value}
        </div>
      )}
      <div className={styles.control}>
        {Icon && (
          <span className={styles.icon}>
            <Icon />
          </span>
        )}
        {stepButtons && stepButton(stepButtons.less, -1, <LessIcon />)}
        <SliderTrack slider={slider} label={label} valueText={valueText} colors={colors} />
        {stepButtons && stepButton(stepButtons.more, 1, <AddIcon />)}
        {Icon && value}
      </div>
    </div>
  );
});
