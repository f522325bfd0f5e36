import type { LedSize } from '../../base/leds';
import type { Pixels } from './Kind';

/**
 * A stored frame on a panel of another size, stretched as it is without new colors: drawings stay
 * sharp. Lights that the frame lacks are black.
 */
export function fitted(frame: Pixels, from: LedSize, to: LedSize): Pixels {
  const length = to.width * to.height;
  const isSameSize = from.width === to.width && from.height === to.height;
  if (isSameSize && frame.length === length) return frame;
  return Uint32Array.from({ length }, (_, at) => {
    const row = Math.floor((Math.floor(at / to.width) * from.height) / to.height);
    const column = Math.floor(((at % to.width) * from.width) / to.width);
    return frame[row * from.width + column] ?? 0;
  });
}

/** For each light of such a frame, all lights that show it on a panel of another size; none on a much smaller one. */
export function placesOnPanel(from: LedSize, to: LedSize): readonly (readonly number[])[] {
  const length = from.width * from.height;
  const numbers = Uint32Array.from({ length }, (_, light) => light);
  const places: number[][] = Array.from({ length }, () => []);
  fitted(numbers, from, to).forEach((light, place) => {
    places[light]?.push(place);
  });
  return places;
}

/** Some files don't tell how large their frames are: then they are as large as the panel. */
export const fittedFrames = (
  frames: readonly Pixels[],
  { width, height }: { width?: number | undefined; height?: number | undefined },
  size: LedSize,
): Pixels[] => {
  const from = width && height ? { width, height } : size;
  return frames.map((frame) => fitted(frame, from, size));
};
