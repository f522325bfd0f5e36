import { type CanvasSize, type Context, pixelsUpTo } from '../../../common/canvas/Drawing';
import { glare } from './glare';
import type { LiveStrip } from './LiveStrip';
import { RING_LIGHTS, ringShape } from './ringShape';

/** Sharp enough for dots, also where the screen has more. */
export const ringPixels = pixelsUpTo(2);

/**
 * A strip that is bent to a ring of single lights, whose light adds up. It is filled pixel by pixel:
 * drawn as discs that lie over one another, it cost more than all else that moves.
 */
export function paintRing(
  context: Context,
  _: CanvasSize,
  { pixels }: Pick<LiveStrip, 'pixels'>,
): void {
  const { width, height } = context.canvas;
  const { image, places, ends, lights, shares } = ringShape(Math.min(width, height));
  const colors = ringColors(pixels);
  const { data } = image;
  let next = 0;
  for (let index = 0; index < places.length; index += 1) {
    const end = ends[index] as number;
    let red = 0;
    let green = 0;
    let blue = 0;
    let level = 0;
    for (; next < end; next += 1) {
      const share = shares[next] as number;
      const light = (lights[next] as number) * 4;
      red += share * (colors[light] as number);
      green += share * (colors[light + 1] as number);
      blue += share * (colors[light + 2] as number);
      level += share * (colors[light + 3] as number);
    }
    const at = places[index] as number;
    const gain = 255 / Math.max(1, level);
    const white = glare(level / 255);
    data[at] = red * gain + (255 - red * gain) * white;
    data[at + 1] = green * gain + (255 - green * gain) * white;
    data[at + 2] = blue * gain + (255 - blue * gain) * white;
    data[at + 3] = level;
  }
  context.putImageData(image, (width - image.width) >> 1, (height - image.height) >> 1);
}

const colors = new Float32Array(RING_LIGHTS * 4);

/** What each light gives, with its level in its color. */
function ringColors(pixels: Uint8ClampedArray): Float32Array {
  const count = pixels.length / 4;
  for (let light = 0; light < RING_LIGHTS; light += 1) {
    const place = light / (RING_LIGHTS - 1);
    const from = Math.min(count - 1, Math.floor(place * count)) * 4;
    const level = pixels[from + 3] as number;
    for (let part = 0; part < 3; part += 1) {
      colors[light * 4 + part] = ((pixels[from + part] as number) * level) / 255;
    }
    colors[light * 4 + 3] = level;
  }
  return colors;
}
