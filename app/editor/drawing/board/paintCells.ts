import { blueOf, greenOf, redOf } from '../../../base/color';
import { UNLIT } from '../../../common/leds/paintLeds';

/**
 * Each cell is one pixel of the canvas, which the browser enlarges for next to nothing. Those without
 * any color are left out, and those without an LED.
 */
export function paintCells(
  canvas: HTMLCanvasElement,
  colors: Uint32Array,
  lights?: Int32Array,
): void {
  // Kept out of the graphics memory, which phones may empty while the app is in the background.
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) return;
  const image = context.createImageData(canvas.width, canvas.height);
  const { data } = image;
  for (let cell = 0, to = 0; to < data.length; cell += 1, to += 4) {
    // There is none at -1.
    const color = colors[lights ? (lights[cell] as number) : cell];
    if (!color) continue;
    data[to] = Math.max(UNLIT, redOf(color));
    data[to + 1] = Math.max(UNLIT, greenOf(color));
    data[to + 2] = Math.max(UNLIT, blueOf(color));
    data[to + 3] = 255;
  }
  context.putImageData(image, 0, 0);
}
