/*
 * Turns a place on a round plane into a color or into the temperature of a white, and back. A rule
 * pairs the two conversions; usePlace takes it with the current value and the callback, and its
 * result goes to ColorPlane. The mode decides which place, color function and list of values the
 * plane gets, while keepOnDisc bounds both.
 */
import { type Argb, cctColor, hsvFromColor, WHITE } from '../../base/color';
import { messages } from '../../l10n/lightMessages';
import { CanvasView } from '../canvas/CanvasView';
import { usePlace } from '../drag/usePlace';
import { steady } from '../steady';
import { ColorPlane, type Place, type PlaneValue } from './ColorPlane';
import styles from './ColorWheel.module.css';
import {
  colorAtPlace,
  keepOnDisc,
  placeOfColor,
  placeOfHue,
  placeOfTemperature,
  temperatureAtPlace,
} from './discGeometry';
import { paintHueDisc, paintTemperatureDisc } from './discPainters';

export interface ColorWheelProps {
  /** Diameter in pixels. */
  size: number;
  /** Picks a color at full brightness, or the temperature of a white. */
  mode?: 'color' | 'temperature';
  color?: Argb;
  /** From 0 (warm) to 1 (cool). */
  temperature?: number;
  onColor?: (color: Argb) => void;
  onTemperature?: (temperature: number) => void;
  /** The user let go. */
  onChangeEnd?: () => void;
  /** Reports once, when the user lets go. */
  reportOnRelease?: boolean;
  isDisabled?: boolean;
  /** False while a light shows something else than what is chosen here. */
  isLit?: boolean;
  /** A finger elsewhere chooses the color. */
  isLed?: boolean;
}

/**
 * The way back is at full brightness: 0xff800000 lies on the rim at hue 0, and that place gives
 * 0xffff0000.
 */
export const colorRule = { placeOf: placeOfColor, valueAt: colorAtPlace };
const temperatureRule = { placeOf: placeOfTemperature, valueAt: temperatureAtPlace };

export function colorValuesAt(place: Place): PlaneValue[] {
  const { hue } = hsvFromColor(colorAtPlace(place));
  // Capped at 1 as in colorAtPlace, so a place beyond the rim reads as 100 %. The place (0.3, 0.4)
  // reads as 50 %.
  const saturation = Math.min(Math.hypot(place.x, place.y), 1);
  return [
    {
      label: messages.hue,
      value: hue,
      maximum: 360,
      unit: '°',
      // Keeps the distance from the middle, so that a new hue only turns the place around it.
      placeAt: (value) => placeOfHue(value, saturation),
    },
    {
      label: messages.saturation,
      value: saturation * 100,
      maximum: 100,
      unit: '%',
      // Keeps the direction: 80 % lies at 0.8 of the radius, at the same hue.
      placeAt: (value) => placeOfHue(hue, value / 100),
    },
  ];
}

/**
 * Only the height counts: y = -0.5 reads as 25 %. A value set here lands on the vertical middle
 * line, as placeOfTemperature has x = 0.
 */
function temperatureValuesAt(place: Place): PlaneValue[] {
  return [
    {
      label: messages.colorTemperature,
      value: temperatureAtPlace(place) * 100,
      maximum: 100,
      unit: '%',
      placeAt: (value) => placeOfTemperature(value / 100),
    },
  ];
}

/** A disc of colors, or of whites from warm to cool. */
export const ColorWheel = steady(function ColorWheel({
  size,
  mode = 'color',
  color = WHITE,
  temperature = 0.5,
  onColor,
  onTemperature,
  onChangeEnd,
  reportOnRelease,
  isDisabled = false,
  isLit = true,
  isLed = false,
}: ColorWheelProps) {
  const common = { reportOnRelease, onChangeEnd };
  // Both places are asked for in either mode, because hooks must run in the same order on each
  // render; the mode only picks which result is used.
  const byColor = usePlace({ ...common, value: color, onChange: onColor }, colorRule);
  const byTemperature = usePlace(
    { ...common, value: temperature, onChange: onTemperature },
    temperatureRule,
  );
  const isColor = mode === 'color';
  // Both canvases stay mounted, and a class hides the one that the mode doesn't need.
  const disc = (isShown: boolean) => `${styles.disc} ${isShown ? '' : styles.hidden}`;

  return (
    <ColorPlane
      label={isColor ? messages.color : messages.colorTemperature}
      place={isColor ? byColor : byTemperature}
      keep={keepOnDisc}
      colorAt={isColor ? colorAtPlace : (place) => cctColor(temperatureAtPlace(place))}
      valuesAt={isColor ? colorValuesAt : temperatureValuesAt}
      isDisabled={isDisabled}
      isLit={isLit}
      isLed={isLed}
      style={{ width: size, height: size, borderRadius: '50%' }}
    >
      <CanvasView paint={paintHueDisc} className={disc(isColor)} />
      <CanvasView paint={paintTemperatureDisc} className={disc(!isColor)} />
    </ColorPlane>
  );
});
