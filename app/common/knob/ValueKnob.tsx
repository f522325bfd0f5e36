/*
 * Turns a number with a knob: useSlider keeps the value within its range and gives its fraction,
 * which becomes the painted part of the ring, while the formatted value serves both as visible
 * text and for the input.
 */
import type { IconComponent } from '../icon/icons';
import { byTravel } from '../slider/geometry';
import { type SliderValueProps, useSlider } from '../slider/useSlider';
import { steady } from '../steady';
import { KnobDial } from './KnobDial';

export interface ValueKnobProps extends SliderValueProps {
  label: string;
  icon: IconComponent;
  formatValue?: (value: number) => string;
}

/**
 * HueKnob uses this too, so a change here alters how both knobs turn.
 */
export const knobGeometry = byTravel(200);

const wholeNumber = (value: number) => String(Math.round(value));

/** A value on little space. It is inert when nobody listens to it. */
export const ValueKnob = steady(function ValueKnob({
  label,
  icon: Icon,
  formatValue = wholeNumber,
  minimum = 1,
  isDisabled = false,
  ...settings
}: ValueKnobProps) {
  const isInert = isDisabled || !(settings.onChange || settings.onChangeEnd);
  // isDisabled comes last so that a knob without listeners is inert whatever the settings say.
  const slider = useSlider(
    { minimum, ...settings, isDisabled: isInert },
    { geometry: knobGeometry, isRelative: true },
  );
  const valueText = formatValue(slider.value);
  // Half of the range gives 135deg. The second color's stop at 0 is moved up to that angle by CSS,
  // which makes a sharp edge.
  const turned = `${slider.fraction * 270}deg`;
  return (
    <KnobDial
      slider={slider}
      label={label}
      valueText={valueText}
      ring={`conic-gradient(from 225deg, var(--accent) ${turned}, var(--fill) 0)`}
    >
      <Icon />
      {valueText}
    </KnobDial>
  );
});
