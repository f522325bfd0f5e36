/*
 * Sets up a gradient slider for white light: a share from 0 to 1 is written as a percentage, and
 * `cctColor` gives the thumb its color at that share.
 */
import { COOL_WHITE, cctColor, NEUTRAL_WHITE, WARM_WHITE } from '../../base/color';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { GradientSlider } from './GradientSlider';
import { percentText } from './percentText';

export interface TemperatureSliderProps extends LiveValueOptions<number> {
  label: string;
}

/**
 * Ordered from warm to cool to match the shares. Outside the component, the array stays the same
 * one in every drawing.
 */
const whites = [WARM_WHITE, NEUTRAL_WHITE, COOL_WHITE];

/** Picks a white from warm (0) to cool (1). */
export function TemperatureSlider(props: TemperatureSliderProps) {
  return (
    <GradientSlider {...props} colors={whites} thumbColorAt={cctColor} formatValue={percentText} />
  );
}
