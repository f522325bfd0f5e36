import type { CSSProperties } from 'react';
import { type Argb, cssColor } from '../../base/color';
import { RangeInput } from '../drag/RangeInput';
import { alongRow } from './geometry';
import styles from './SliderTrack.module.css';
import type { SliderState } from './useSlider';

/** Half the thumb and its margin: the track's rounded ends stay outside the value's range. */
const TRACK_INSET = 15;
export const trackGeometry = alongRow(TRACK_INSET);

export interface SliderTrackProps {
  slider: SliderState;
  label: string;
  valueText: string;
  /** Colors of the whole track, evenly spaced. Without them the track fills up to the thumb. */
  colors?: readonly Argb[] | undefined;
  /** What the track turns to beyond the last place of the thumb. */
  endColor?: Argb | undefined;
  /** The thumb shows the chosen color. */
  thumbColor?: Argb | undefined;
}

function gradientOf(colors: readonly Argb[], endColor: Argb | undefined): string {
  const last = Math.max(colors.length - 1, 1);
  const stops = colors.map(
    (color, index) =>
      `${cssColor(color)} calc(${TRACK_INSET}px + (100% - ${2 * TRACK_INSET}px) * ${index / last})`,
  );
  if (endColor !== undefined) stops.push(`${cssColor(endColor)} calc(100% - 3px)`);
  return `linear-gradient(to right, ${stops.join(', ')})`;
}

/** The bar and thumb that all horizontal sliders share. */
export function SliderTrack({
  slider,
  label,
  valueText,
  colors,
  endColor,
  thumbColor,
}: SliderTrackProps) {
  const style = {
    '--fraction': slider.fraction,
    ...(colors && { '--colors': gradientOf(colors, endColor) }),
    ...(thumbColor !== undefined && { '--thumb-color': cssColor(thumbColor) }),
  } as CSSProperties;

  return (
    <div
      {...slider.area}
      className={styles.area}
      style={style}
      data-active={slider.isActive || undefined}
      data-disabled={slider.input.disabled || undefined}
    >
      <div className={styles.track} data-colored={colors ? true : undefined}>
        {!colors && <div className={styles.fill} />}
      </div>
      <RangeInput {...slider.input} label={label} valueText={valueText} />
      <div className={styles.thumb} />
    </div>
  );
}
