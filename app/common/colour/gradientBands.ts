import type { Argb, ColourStop } from '../../base/colour';

/** The share of the width that each colour keeps for itself, under its handle. */
const band = 0.09;

/** Every colour fills a band of its own; between two bands it turns into the next one. */
export function gradientBands(colours: readonly Argb[]): ColourStop[] {
  const last = colours.length - 1;
  const blend = (1 - band * colours.length) / Math.max(last, 1);
  return colours.flatMap((colour, index) => {
    const position = index * (band + blend);
    return [
      { position, colour },
      { position: index === last ? 1 : position + band, colour },
    ];
  });
}
