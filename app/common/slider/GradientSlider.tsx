import type { Argb } from '../../base/colour';
import { steady } from '../steady';
import { SliderTrack, trackGeometry } from './SliderTrack';
import { type SliderValueProps, useSlider } from './useSlider';

export interface GradientSliderProps extends SliderValueProps {
  label: string;
  /** From the lowest value to the highest, evenly spaced. */
  colours: readonly Argb[];
  /** What the track turns to beyond the last place of the thumb. */
  endColour?: Argb | undefined;
  /** What the thumb shows at a value; it is white without this. */
  thumbColourAt?: ((value: number) => Argb) | undefined;
  /** How screen readers say the value; as a plain number without it. */
  formatValue?: ((value: number) => string) | undefined;
}

/** A value on a band of colours, for rows and panels that bring their own labels. */
export const GradientSlider = steady(function GradientSlider({
  label,
  colours,
  endColour,
  thumbColourAt,
  formatValue = String,
  ...settings
}: GradientSliderProps) {
  const slider = useSlider(settings, { geometry: trackGeometry });
  return (
    <SliderTrack
      slider={slider}
      label={label}
      valueText={formatValue(slider.value)}
      colours={colours}
      endColour={endColour}
      thumbColour={thumbColourAt?.(slider.value)}
    />
  );
});
