import type { Argb, ColorStop } from '../../base/color';

/** The share of the width that each color keeps for itself, under its handle. */
const BAND = 0.09;

/** Every color fills a band of its own; between two bands it turns into the next one. */
export function gradientBands(colors: readonly Argb[]): ColorStop[] {
  const last = colors.length - 1;
  const blend = (1 - BAND * colors.length) / Math.max(last, 1);
  return colors.flatMap((color, index) => {
    const position = index * (BAND + blend);
    return [
      { position, color },
      { position: index === last ? 1 : position + BAND, color },
    ];
  });
}
