/*
 * Picks a hue by turning a knob. usePlace translates between the color outside and the degrees
 * that the slider works with, and KnobDial draws the result. Only the hue of the incoming color is
 * used, so a picked color has full saturation and brightness whatever was there before.
 */
import { type Argb, colorFromHsv, cssColor, hsvFromColor } from '../../base/color';
import { messages } from '../../l10n/messages';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { useSlider } from '../slider/useSlider';
import styles from './HueKnob.module.css';
import { KnobDial } from './KnobDial';
import { knobGeometry } from './ValueKnob';

export interface HueKnobProps extends LiveValueOptions<Argb> {
  isDisabled?: boolean;
}

const colorAt = (hue: number) => colorFromHsv({ hue, saturation: 1, value: 1 });
const rule = { placeOf: (color: Argb) => hsvFromColor(color).hue, valueAt: colorAt };

/**
 * The whole circle of hues is squeezed into 270 degrees: step 2 puts hue 120 at 90deg, and step 6
 * puts 360 at 270deg.
 */
const hues = Array.from({ length: 7 }, (_, step) => {
  return `${cssColor(colorAt(step * 60))} ${step * 45}deg`;
});
/**
 * Starting at the lower left leaves the quarter at the bottom for the opening.
 */
const RING = `conic-gradient(from 225deg, ${hues.join(', ')})`;

/** A full color on little space. */
export function HueKnob({ isDisabled = false, ...options }: HueKnobProps) {
  const isInert = isDisabled || !(options.onChange || options.onChangeEnd);
  const slider = useSlider(
    { ...usePlace(options, rule), maximum: 360, step: 1, isDisabled: isInert },
    { geometry: knobGeometry, isRelative: true },
  );
  // At rest the middle shows the value itself, which may be paler than anything this knob picks.
  const color = slider.isActive ? colorAt(slider.value) : options.value;
  return (
    <KnobDial
      slider={slider}
      label={messages.hue}
      valueText={`${Math.round(slider.value)}°`}
      ring={RING}
    >
      <span className={styles.color} style={{ background: cssColor(color) }} />
    </KnobDial>
  );
}
