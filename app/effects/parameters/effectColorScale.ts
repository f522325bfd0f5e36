import { type Argb, black, colorFromHsv, hsvFromColor } from '../../base/color';

const fullHue = (hue: number) => colorFromHsv({ hue, saturation: 1, value: 1 });

/** From black through red and all hues back to red, evenly spaced. */
export const effectColors: readonly Argb[] = [
  black,
  ...[360, 300, 240, 180, 120, 60, 0].map(fullHue),
];

/** The first part of the scale darkens red; the hues share the rest. */
const darkShare = 0.142;

export function effectColorAt(position: number): Argb {
  if (position < darkShare) {
    return colorFromHsv({ hue: 0, saturation: 1, value: position / darkShare });
  }
  return fullHue(360 * (1 - (position - darkShare) / (1 - darkShare)));
}

export function positionOfEffectColor(color: Argb): number {
  const { hue, value } = hsvFromColor(color);
  if (value < 1) return value * darkShare;
  return darkShare + (1 - darkShare) * (1 - hue / 360);
}
