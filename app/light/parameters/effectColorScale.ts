import { type Argb, BLACK, colorFromHsv, hsvFromColor } from '../../base/color';

const fullHue = (hue: number) => colorFromHsv({ hue, saturation: 1, value: 1 });

/** From black through red and all hues back to red, evenly spaced. */
export const effectColors: readonly Argb[] = [
  BLACK,
  ...[360, 300, 240, 180, 120, 60, 0].map(fullHue),
];

/** The first part of the scale darkens red; the hues share the rest. */
const DARK_SHARE = 0.142;

export function effectColorAt(position: number): Argb {
  if (position < DARK_SHARE) {
    return colorFromHsv({ hue: 0, saturation: 1, value: position / DARK_SHARE });
  }
  return fullHue(360 * (1 - (position - DARK_SHARE) / (1 - DARK_SHARE)));
}

export function positionOfEffectColor(color: Argb): number {
  const { hue, value } = hsvFromColor(color);
  if (value < 1) return value * DARK_SHARE;
  return DARK_SHARE + (1 - DARK_SHARE) * (1 - hue / 360);
}
