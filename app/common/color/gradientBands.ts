import type { Argb, ColorStop } from '../../base/color';

/** The share of the width that each color keeps for itself, under its handle. */
const band = 0.09;

/** Every color fills a band of its own; between two bands it turns into the next one. */
export function gradientBands(colors: readonly Argb[]): ColorStop[] {
  const last = colors.length - 1;
  const blend = (1 - band * colors.length) / Math.max(last, 1);
  return colors.flatMap((color, index) => {
    const position = index * (band + blend);
    return [
      { position, color },
      { position: index === last ? 1 : position + band, color },
    ];
  });
}
