import { cctColor, coolWhite, neutralWhite, warmWhite } from '../../base/color';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { GradientSlider } from './GradientSlider';
import { percentText } from './percentText';

export interface TemperatureSliderProps extends LiveValueOptions<number> {
  label: string;
  isDisabled?: boolean;
}

const whites = [warmWhite, neutralWhite, coolWhite];

/** Picks a white from warm (0) to cool (1). */
export function TemperatureSlider(props: TemperatureSliderProps) {
  return (
    <GradientSlider {...props} colors={whites} thumbColorAt={cctColor} formatValue={percentText} />
  );
}
