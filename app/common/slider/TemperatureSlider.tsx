import { cctColour, coolWhite, neutralWhite, warmWhite } from '../../base/colour';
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
    <GradientSlider
      {...props}
      colours={whites}
      thumbColourAt={cctColour}
      formatValue={percentText}
    />
  );
}
