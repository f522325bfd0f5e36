import { useCallback } from 'react';
import { type Argb, black, white, whiteBlend } from '../../base/colour';
import { messages } from '../../l10n/messages';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { GradientSlider } from './GradientSlider';
import { percentText } from './percentText';

export interface SaturationSliderProps extends LiveValueOptions<number> {
  /** What white is mixed with; black can't be mixed and disables the slider. */
  colour: Argb;
  isDisabled?: boolean;
}

/** Mixes white (0) with a full colour (1). */
export function SaturationSlider({ colour, isDisabled, ...options }: SaturationSliderProps) {
  const thumbColourAt = useCallback((share: number) => whiteBlend(colour, share), [colour]);
  return (
    <GradientSlider
      {...options}
      label={messages.saturation}
      colours={[white, colour]}
      thumbColourAt={thumbColourAt}
      formatValue={percentText}
      isDisabled={isDisabled || colour === black}
    />
  );
}
