import type { ReactNode } from 'react';
import { type SliderValueProps, useSlider } from '../slider/useSlider';
import { steady } from '../steady';
import { KnobDial } from './KnobDial';

export interface ValueKnobProps extends SliderValueProps {
  label: string;
  icon: ReactNode;
  formatValue?: (value: number) => string;
}

/** Pixels that a finger travels from the lowest value to the highest. */
export const knobTravel = 200;

const wholeNumber = (value: number) => String(Math.round(value));

/** A value on little space. It is inert when nobody listens to it. */
export const ValueKnob = steady(function ValueKnob({
  label,
  icon,
  formatValue = wholeNumber,
  minimum = 1,
  isDisabled = false,
  ...settings
}: ValueKnobProps) {
  const isInert = isDisabled || !(settings.onChange || settings.onChangeEnd);
  const slider = useSlider({ minimum, ...settings, isDisabled: isInert }, { travel: knobTravel });
  const valueText = formatValue(slider.value);
  const turned = `${slider.fraction * 270}deg`;
  return (
    <KnobDial
      slider={slider}
      label={label}
      valueText={valueText}
      ring={`conic-gradient(from 225deg, var(--accent) ${turned}, var(--fill) 0)`}
    >
      {icon}
      {valueText}
    </KnobDial>
  );
});
