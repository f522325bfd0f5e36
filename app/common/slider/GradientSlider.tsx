import type { Argb } from '../../base/color';
import { steady } from '../steady';
import { SliderTrack, trackGeometry } from './SliderTrack';
import { type SliderValueProps, useSlider } from './useSlider';

export interface GradientSliderProps extends SliderValueProps {
  label: string;
  /** From the lowest value to the highest, evenly spaced. */
  colors: readonly Argb[];
  /** What the track turns to beyond the last place of the thumb. */
  endColor?: Argb | undefined;
  /** What the thumb shows at a value; it is white without this. */
  thumbColorAt?: ((value: number) => Argb) | undefined;
  /** How screen readers say the value; as a plain number without it. */
  formatValue?: ((value: number) => string) | undefined;
}

/** A value on a band of colors, for rows and panels that bring their own labels. */
export const GradientSlider = steady(function GradientSlider({
  label,
  colors,
  endColor,
  thumbColorAt,
  formatValue = String,
  ...settings
}: GradientSliderProps) {
  const slider = useSlider(settings, { geometry: trackGeometry });
  return (
    <SliderTrack
      slider={slider}
      label={label}
      valueText={formatValue(slider.value)}
      colors={colors}
      endColor={endColor}
      thumbColor={thumbColorAt?.(slider.value)}
    />
  );
});
