import type { LedSize } from '../../base/leds';

/** What is made of pictures, GIFs and videos: one color for each LED, row by row. */
export interface Clip extends LedSize {
  readonly frames: readonly Uint32Array[];
  /** 1 to 25. */
  readonly framesPerSecond: number;
}

export const MOST_FRAMES_PER_SECOND = 25;

/** All frames together: a document has to be stored, and goes to the workers that draw it. */
const MOST_LEDS = 1 << 23;

export const mostFrames = ({ width, height }: LedSize): number =>
  Math.floor(MOST_LEDS / (width * height));
