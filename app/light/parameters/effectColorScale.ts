import { type Argb, gradientColor, hsvFromColor, RAINBOW, WHITE } from '../../base/color';

/**
 * From white through red and all hues back to red, evenly spaced. How bright an effect is has a
 * control of its own.
 */
export const effectColors: readonly Argb[] = [WHITE, ...RAINBOW.toReversed()];

/** The first part of the scale is for pale reds; the hues share the rest. */
const PALE_SHARE = 1 / (effectColors.length - 1);

const stops = effectColors.map((color, index) => ({ position: index * PALE_SHARE, color }));

export const effectColorAt = (position: number): Argb => gradientColor(stops, position);

export function positionOfEffectColor(color: Argb): number {
  const { hue, saturation } = hsvFromColor(color);
  if (hue === 0 && saturation < 1) return saturation * PALE_SHARE;
  return PALE_SHARE + (1 - PALE_SHARE) * (1 - hue / 360);
}
