import { type Argb, BLACK, gradientColor, hsvFromColor, pureHue } from '../../base/color';
import { clamp } from '../../base/interpolation';

/** The last hundredth of a hue slider belongs to black. */
const HUE_SHARE = 0.99;

const scale = [
  { position: 0, color: 0xffff0000 },
  { position: 0.17, color: 0xffff00ff },
  { position: 0.34, color: 0xff0000ff },
  { position: 0.51, color: 0xff00ffff },
  { position: 0.68, color: 0xff00ff00 },
  { position: 0.85, color: 0xffffff00 },
  { position: 1, color: 0xffff0100 },
];

/** What a hue slider's track shows from its left to its right end. */
export const hueSliderColors: readonly Argb[] = scale.map(({ color }) => color).reverse();

export function hueSliderColorAt(position: number): Argb {
  if (position > HUE_SHARE) return BLACK;
  return gradientColor(scale, 1 - clamp(position / HUE_SHARE, 0, 1));
}

export function huePosition(color: Argb): number {
  return color === BLACK ? 1 : (hsvFromColor(color).hue / 360) * HUE_SHARE;
}

/** A color as a hue slider keeps it: at full strength, or black. */
export function hueSliderColor(color: Argb): Argb {
  return color === BLACK ? BLACK : pureHue(color);
}
