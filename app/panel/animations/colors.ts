/**
 * A color of a light: 0xRRGGBB. It has no alpha, as documents have it, since all lights are opaque,
 * and since browsers make an object of each number above 30 bits that goes from function to function:
 * that would be thousands in every frame.
 */
export const rgb = (red: number, green: number, blue: number): number =>
  (red << 16) | (green << 8) | blue;

/**
 * Full light, for levels that functions hand over: these are whole numbers too, and so fine that no light
 * looks otherwise.
 */
export const FULL = 255_000_000;

/** A color of a light or of a document, of whose light only a part is left: `level` of `full`. */
export const dimmed = (color: number, level: number, full = FULL): number =>
  rgb(
    (((color >>> 16) & 255) * level) / full,
    (((color >>> 8) & 255) * level) / full,
    ((color & 255) * level) / full,
  );

/** What is seen where something covers so much of what lies below it. */
export function covering(color: number, level: number, below: number): number {
  const mixed = (shift: number) =>
    (((color >>> shift) & 255) * level + ((below >>> shift) & 255) * (FULL - level)) / FULL;
  return rgb(mixed(16), mixed(8), mixed(0));
}
