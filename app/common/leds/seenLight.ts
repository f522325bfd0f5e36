/** What a dark light still shows of itself, so that the panel is seen while it shows little. */
const UNLIT = 34;
/** Any that shines stands out from those. */
const DIMMEST = 60;
/** From here on, a light looks on the screen as it does on the panel. */
const BRIGHT = 110;

const gains = Float64Array.from({ length: BRIGHT }, (_, level) =>
  level === 0 ? 1 : (DIMMEST + level * (1 - DIMMEST / BRIGHT)) / level,
);

/**
 * How much brighter the levels of a light are shown than they are: what is dark on a screen shines clearly on a
 * panel. None passes one that is brighter, or whatever fades out would flash up at its end.
 */
export const gainOf = (red: number, green: number, blue: number): number =>
  gains[Math.max(red, green, blue)] ?? 1;

export const seenLevel = (level: number, gain: number): number => Math.max(UNLIT, level * gain);
