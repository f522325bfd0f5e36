/**
 * A color of a light: 0xRRGGBB. It has no alpha, as documents have it, since all lights are opaque,
 * and since browsers make an object of each number above 30 bits that goes from function to function:
 * that would be thousands in every frame.
 */
export const rgb = (red: number, green: number, blue: number): number =>
  (red << 16) | (green << 8) | blue;

/** A color of a light or of a document, at a level from 0 to 1. */
export const dimmed = (color: number, level: number): number =>
  rgb(((color >>> 16) & 255) * level, ((color >>> 8) & 255) * level, (color & 255) * level);
