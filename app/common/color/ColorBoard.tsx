/*
 * Lets a color be picked by hue and saturation, at full brightness. `colorAt` turns a place into a
 * color, and `rule` pairs it with the way back for `usePlace`. What that gives goes to
 * `ColorPlane`, which moves the knob, limits it with `keep` and offers the numbers of `valuesAt`
 * to the keyboard.
 */
import { type Argb, colorFromHsv, hsvFromColor } from '../../base/color';
import { clamp } from '../../base/interpolation';
import { messages } from '../../l10n/messages';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { steady } from '../steady';
import styles from './ColorBoard.module.css';
import { ColorPlane, type Place, type PlaneValue } from './ColorPlane';

export interface ColorBoardProps extends LiveValueOptions<Argb> {
  /** In pixels; the board is as wide as its container. */
  height?: number;
  isDisabled?: boolean;
}

/**
 * From -1 to 1 becomes 0 to 360: x = -0.5 is 90°. Both edges are the same red.
 */
const hueAt = ({ x }: Place) => (x + 1) * 180;
/**
 * y runs downwards, so the top edge (-1) is fully saturated and the bottom edge (1) is white.
 */
const saturationAt = ({ y }: Place) => (1 - y) / 2;
const placeOf = (hue: number, saturation: number): Place => ({
  x: hue / 180 - 1,
  y: 1 - 2 * saturation,
});

function colorAt(place: Place): Argb {
  return colorFromHsv({ hue: hueAt(place), saturation: saturationAt(place), value: 1 });
}

const rule = {
  valueAt: colorAt,
  // Brightness is dropped: a dark red sits at the same place as a bright one.
  placeOf(color: Argb) {
    const { hue, saturation } = hsvFromColor(color);
    return placeOf(hue, saturation);
  },
};

const keep = ({ x, y }: Place): Place => ({ x: clamp(x, -1, 1), y: clamp(y, -1, 1) });

function valuesAt(place: Place): PlaneValue[] {
  return [
    {
      label: messages.hue,
      value: hueAt(place),
      maximum: 360,
      unit: '°',
      // Only the hue changes; the saturation is read from the place the knob has now.
      placeAt: (hue) => placeOf(hue, saturationAt(place)),
    },
    {
      label: messages.saturation,
      value: saturationAt(place) * 100,
      maximum: 100,
      unit: '%',
      placeAt: (saturation) => placeOf(hueAt(place), saturation / 100),
    },
  ];
}

/** All colors on a rectangle: the hues side by side, paler toward the bottom. */
export const ColorBoard = steady(function ColorBoard({
  height = 220,
  isDisabled = false,
  ...options
}: ColorBoardProps) {
  return (
    <ColorPlane
      label={messages.color}
      place={usePlace(options, rule)}
      keep={keep}
      colorAt={colorAt}
      valuesAt={valuesAt}
      isDisabled={isDisabled}
      style={{ height, borderRadius: 16 }}
    >
      <div className={styles.colors} />
    </ColorPlane>
  );
});
