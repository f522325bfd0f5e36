/*
 * Turns a place on a disc into a colour or a white's temperature, and back. For each kind,
 * usePlace links the value to a place by a pair of functions from discGeometry; the mode then
 * chooses which place, label and set of readings ColourPlane receives. Both links and both painted
 * discs exist in either mode, and the mode only selects between them.
 */
import { type Argb, cctColour, hsvFromColor, white } from '../../base/colour';
import { messages } from '../../l10n/messages';
import { CanvasView } from '../canvas/CanvasView';
import { usePlace } from '../drag/usePlace';
import { steady } from '../steady';
import { ColourPlane, type Place, type PlaneValue } from './ColourPlane';
import styles from './ColourWheel.module.css';
import {
  colourAtPlace,
  keepOnDisc,
  placeOfColour,
  placeOfHue,
  placeOfTemperature,
  temperatureAtPlace,
} from './discGeometry';
import { paintHueDisc, paintTemperatureDisc } from './discPainters';

export interface ColourWheelProps {
  /** Diameter in pixels. */
  size: number;
  /** Picks a colour at full brightness, or the temperature of a white. */
  mode?: 'colour' | 'temperature';
  colour?: Argb;
  /** From 0 (warm) to 1 (cool). */
  temperature?: number;
  onColour?: (colour: Argb) => void;
  onTemperature?: (temperature: number) => void;
  /** The user let go. */
  onChangeEnd?: () => void;
  /** Reports once, when the user lets go. */
  reportOnRelease?: boolean;
  isDisabled?: boolean;
}

/**
 * Each rule pairs a function with its inverse. They stand outside the component so that every
 * render passes the same objects.
 */
const colourRule = { placeOf: placeOfColour, valueAt: colourAtPlace };
const temperatureRule = { placeOf: placeOfTemperature, valueAt: temperatureAtPlace };

function colourValuesAt(place: Place): PlaneValue[] {
  const { hue } = hsvFromColor(colourAtPlace(place));
  // Capped like the saturation in colourAtPlace: a place at (3, 4) reads as 1, not 5.
  const saturation = Math.min(Math.hypot(place.x, place.y), 1);
  return [
    {
      label: messages.hue,
      value: hue,
      maximum: 360,
      unit: '°',
      // Changing the hue keeps the distance from the middle: hue 90 at saturation 0.5 lands at (0,
      // -0.5), straight above it.
      placeAt: (value) => placeOfHue(value, saturation),
    },
    {
      label: messages.saturation,
      value: saturation * 100,
      maximum: 100,
      unit: '%',
      // The reading is in percent while places use 0 to 1, so 50 at hue 0 lands at (0.5, 0).
      placeAt: (value) => placeOfHue(hue, value / 100),
    },
  ];
}

function temperatureValuesAt(place: Place): PlaneValue[] {
  return [
    {
      label: messages.colorTemperature,
      value: temperatureAtPlace(place) * 100,
      maximum: 100,
      unit: '%',
      // Sets x to 0, as the temperature depends on the height alone: 25 lands at (0, -0.5).
      placeAt: (value) => placeOfTemperature(value / 100),
    },
  ];
}

/** A disc of colours, or of whites from warm to cool. */
export const ColourWheel = steady(function ColourWheel({
  size,
  mode = 'colour',
  colour = white,
  temperature = 0.5,
  onColour,
  onTemperature,
  onChangeEnd,
  reportOnRelease,
  isDisabled = false,
}: ColourWheelProps) {
  const common = { reportOnRelease, onChangeEnd };
  // Both hooks run whatever the mode, because React needs the same hooks in the same order on
  // every render.
  const byColour = usePlace({ ...common, value: colour, onChange: onColour }, colourRule);
  const byTemperature = usePlace(
    { ...common, value: temperature, onChange: onTemperature },
    temperatureRule,
  );
  const isColour = mode === 'colour';
  // The disc that isn't in use gets the hidden class instead of being left out, so a change of
  // mode doesn't mount a canvas anew.
  const disc = (isShown: boolean) => `${styles.disc} ${isShown ? '' : styles.hidden}`;

  return (
    <ColourPlane
      label={isColour ? messages.color : messages.colorTemperature}
      place={isColour ? byColour : byTemperature}
      keep={keepOnDisc}
      colourAt={isColour ? colourAtPlace : (place) => cctColour(temperatureAtPlace(place))}
      valuesAt={isColour ? colourValuesAt : temperatureValuesAt}
      isDisabled={isDisabled}
      style={{ width: size, height: size, borderRadius: '50%' }}
    >
      <CanvasView paint={paintHueDisc} className={disc(isColour)} />
      <CanvasView paint={paintTemperatureDisc} className={disc(!isColour)} />
    </ColourPlane>
  );
});
