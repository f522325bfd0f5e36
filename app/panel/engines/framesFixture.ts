import type { LedSize } from '../../base/leds';
import type { Animation } from '../animations/animations';
import type { NewCanvas } from '../animations/Kind';
import { newLayer } from '../documents/EffectDocument';
import { type RendererOptions, rendererOf } from './rendererOf';

const letters = new Map([
  ['000000', '.'],
  ['ffffff', 'W'],
  ['ff0000', 'R'],
  ['00ff00', 'G'],
  ['0000ff', 'B'],
  ['ffff00', 'Y'],
]);

/** Rows of a frame: a letter for each plain color, six digits for any other. */
export function rowsOf(pixels: Uint8Array, width: number): string[] {
  const lights = Array.from({ length: pixels.length / 3 }, (_, at) => {
    // Three bytes for each light, red first, become the six digits by which the map is asked.
    const color = Buffer.from(pixels.subarray(3 * at, 3 * at + 3)).toString('hex');
    return letters.get(color) ?? color;
  });
  return Array.from({ length: lights.length / width }, (_, row) =>
    lights.slice(row * width, (row + 1) * width).join(' '),
  );
}

/** An animation alone on a panel, at some frames. */
export function framesOf(
  animation: Animation,
  size: LedSize,
  frames: readonly number[],
  options?: RendererOptions,
): string[][] {
  const renderer = rendererOf({ layers: [newLayer(animation)] }, size, options);
  // One buffer serves all frames: each has to become text before the next one is drawn over it.
  const pixels = new Uint8Array(size.width * size.height * 3);
  return frames.map((frame) => {
    renderer.draw(frame, pixels);
    return rowsOf(pixels, size.width);
  });
}

/** Each letter is a block, as high as the font and one light narrower than its place of three. */
export const blockLetters: NewCanvas = (width, height) => {
  const data = new Uint8ClampedArray(width * height * 4);
  let origin = [0, 0];
  const context = {
    font: '',
    resetTransform: () => undefined,
    clearRect: () => undefined,
    // Only the shift counts, the last two of the six numbers; scale and slant are ignored.
    setTransform(...[, , , , x = 0, y = 0]: number[]) {
      origin = [Math.round(x), Math.round(y)];
    },
    measureText(text: string) {
      // The height comes from the `px` of the font, which has to be set before measuring or
      // drawing.
      const size = Number(/(\d+)px/.exec(this.font)?.[1]);
      return {
        width: 3 * text.length,
        actualBoundingBoxAscent: size,
        actualBoundingBoxDescent: 0,
      };
    },
    fillText(text: string) {
      const [left = 0, baseline = 0] = origin;
      const height = this.measureText(text).actualBoundingBoxAscent;
      // With the origin at 0, the second letter covers columns 3 and 4, and column 5 stays dark.
      Array.from(text).forEach((letter, index) => {
        for (let y = baseline - height; y < baseline; y += 1) {
          for (let x = left + 3 * index; x < left + 3 * index + 2; x += 1) {
            // Without the check of `x`, a letter that crosses a side would go on in a neighboring
            // row.
            if (letter !== ' ' && x >= 0 && x < width)
              data.fill(255, (y * width + x) * 4, (y * width + x + 1) * 4);
          }
        }
      });
    },
    getImageData: () => ({ data }),
  };
  return { getContext: () => context } as unknown as OffscreenCanvas;
};
