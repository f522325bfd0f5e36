/*
 * Turns a color into a place on a gradient slider and a moved place back into a color, through
 * `usePlace`.
 */
import { type Argb, BLACK } from '../../base/color';
import { messages } from '../../l10n/messages';
import { huePosition, hueSliderColor, hueSliderColorAt, hueSliderColors } from '../color/hueScale';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { GradientSlider } from './GradientSlider';

const rule = { placeOf: huePosition, valueAt: hueSliderColorAt };

/** Picks one of the full colors, or black at the right end. */
export function HueSlider(options: LiveValueOptions<Argb>) {
  // The color is first brought to one that the slider can show, so that it has a place there.
  const place = usePlace({ ...options, value: hueSliderColor(options.value) }, rule);
  return (
    <GradientSlider
      {...place}
      label={messages.hue}
      colors={hueSliderColors}
      endColor={BLACK}
      thumbColorAt={hueSliderColorAt}
      formatValue={degrees}
    />
  );
}

/**
 * A position of 0.25 reads as "90°".
 */
const degrees = (position: number) => `${Math.round(position * 360)}°`;
