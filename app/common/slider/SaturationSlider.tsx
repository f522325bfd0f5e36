import { useCallback } from 'react';
import { type Argb, BLACK, WHITE, whiteBlend } from '../../base/color';
import { messages } from '../../l10n/messages';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { GradientSlider } from './GradientSlider';
import { percentText } from './percentText';

export interface SaturationSliderProps extends LiveValueOptions<number> {
  /** What white is mixed with; black can't be mixed and disables the slider. */
  color: Argb;
}

/** Mixes white (0) with a full color (1). */
export function SaturationSlider({ color, ...options }: SaturationSliderProps) {
  const thumbColorAt = useCallback((share: number) => whiteBlend(color, share), [color]);
  return (
    <GradientSlider
      {...options}
      label={messages.saturation}
      colors={[WHITE, color]}
      thumbColorAt={thumbColorAt}
      formatValue={percentText}
      isDisabled={color === BLACK}
    />
  );
}
