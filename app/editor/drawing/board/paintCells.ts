import { blueOf, greenOf, redOf } from '../../../base/color';
import { gainOf, seenLevel } from '../../../common/leds/seenLight';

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
    const gain = gainOf(redOf(color), greenOf(color), blueOf(color));
    data[to] = seenLevel(redOf(color), gain);
    data[to + 1] = seenLevel(greenOf(color), gain);
    data[to + 2] = seenLevel(blueOf(color), gain);
    data[to + 3] = 255;
  }
  context.putImageData(image, 0, 0);
}
