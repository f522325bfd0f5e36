import { type Argb, black } from '../../base/colour';
import { messages } from '../../l10n/messages';
import {
  huePosition,
  hueSliderColorAt,
  hueSliderColour,
  hueSliderColours,
} from '../colour/hueScale';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { GradientSlider } from './GradientSlider';

export interface HueSliderProps extends LiveValueOptions<Argb> {
  isDisabled?: boolean;
}

const rule = { placeOf: huePosition, valueAt: hueSliderColorAt };

/** Picks one of the full colours, or black at the right end. */
export function HueSlider({ isDisabled, ...options }: HueSliderProps) {
  const place = usePlace({ ...options, value: hueSliderColour(options.value) }, rule);
  return (
    <GradientSlider
      {...place}
      label={messages.hue}
      colours={hueSliderColours}
      endColour={black}
      thumbColourAt={hueSliderColorAt}
      formatValue={degrees}
      isDisabled={isDisabled}
    />
  );
}

const degrees = (position: number) => `${Math.round(position * 360)}°`;
