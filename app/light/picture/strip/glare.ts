const MOST_WHITE = 0.35;
const WHITE_PER_EXCESS = 0.25;

/**
 * How much white comes into a color, from 0 to 1, that is so many times as bright as a screen can be.
 * Eyes see it so. If each of its parts were cut off at 255 by itself, orange would turn yellow.
 */
export const glare = (brightness: number): number =>
  Math.min(MOST_WHITE, WHITE_PER_EXCESS * Math.max(0, brightness - 1));

/** Pixels (RGBA, each color at full strength) that shine `gain` times as bright. */
export function brightened(
  pixels: Uint8ClampedArray,
  gain: number,
  into: Uint8ClampedArray<ArrayBuffer>,
): void {
  for (let at = 0; at < pixels.length; at += 4) {
    const level = (pixels[at + 3] as number) * gain;
    const white = glare(level / 255);
    for (let part = at; part < at + 3; part += 1) {
      const color = pixels[part] as number;
      into[part] = color + (255 - color) * white;
    }
    into[at + 3] = level;
  }
}
