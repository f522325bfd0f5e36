/** A whole number from 0 up to, but not including, `count`. */
export type Chance = (count: number) => number;

/** The same numbers for the same seed, so that a preview and its recording show the same. */
export function chanceOf(seed: number): Chance {
  let state = seed | 0;
  return (count) => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * Math.max(0, count));
  };
}

/** Opaque, each channel below `levels`. */
export function randomColor(chance: Chance, levels = 255): number {
  const red = chance(levels);
  const green = chance(levels);
  return rgb(red, green, chance(levels));
}

/** Opaque, of whole channels within 0 to 255: this is called for each pixel. */
export const rgb = (red: number, green: number, blue: number): number =>
  (0xff000000 | (red << 16) | (green << 8) | blue) >>> 0;

/** Opaque, whatever the color is. */
export const dimmed = (color: number, level: number): number =>
  rgb(((color >>> 16) & 255) * level, ((color >>> 8) & 255) * level, (color & 255) * level);
