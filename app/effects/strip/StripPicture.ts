/*
 * Paints a light's effect as a glowing band. The effect is first computed into a canvas one pixel
 * high, one pixel for each light, and black is turned into transparency. That line is then
 * stretched over the target twice: as a soft band that fades above and below, and as a bright
 * core. Position and line canvas are kept between draws, so each picture needs an instance of its
 * own.
 */
import type { CanvasSize } from '../../common/canvas/CanvasView';
import type { LightsConfigData } from '../../device/records/LightsConfigData';
import { lightAppearance } from '../lightAppearance';
import { simulatedSpectrum } from './simulatedSpectrum';
import { drawStrip } from './stripEffect';

const MOST_PIXELS = 150;
const BEATS_PER_SECOND = 8;
const SECONDS_PER_ROUND = 10;

/** Draws a strip's light as a glowing band, with a pace that never jumps when the speed changes. */
export class StripPicture {
  #step = 0;
  #lastTime = 0;
  #line: HTMLCanvasElement | undefined;

  draw(
    context: CanvasRenderingContext2D,
    { width, height }: CanvasSize,
    lights: LightsConfigData,
    time: number,
  ): void {
    const look = lightAppearance(lights, Math.floor(time / SECONDS_PER_ROUND));
    // Adds up paced time instead of multiplying the whole time: at time 100, a pace going from 1
    // to 2 would otherwise jump from step 100 to 200. Time that runs backwards adds nothing.
    this.#step += Math.max(0, time - this.#lastTime) * look.pace;
    this.#lastTime = time;

    const count = Math.min(MOST_PIXELS, Math.max(1, look.runLength));
    const line = this.#lineOf(count);
    const lineContext = line.getContext('2d');
    if (!lineContext) return;
    const image = lineContext.createImageData(count, 1);
    drawStrip(
      look.effect,
      {
        step: this.#step,
        spectrum: simulatedSpectrum(time * BEATS_PER_SECOND),
        brightness: look.brightness,
        reversed: look.reversed,
      },
      image.data,
    );
    letThrough(image.data);
    lineContext.putImageData(image, 0, 0);

    context.imageSmoothingEnabled = true;
    context.globalAlpha = 0.85;
    context.drawImage(line, 0, 0, width, height);
    context.globalAlpha = 1;
    const glow = context.createLinearGradient(0, 0, 0, height);
    glow.addColorStop(0, 'transparent');
    glow.addColorStop(0.5, 'black');
    glow.addColorStop(1, 'transparent');
    // Keeps what is painted only as far as the gradient is opaque; its color doesn't matter. This
    // must come before the core, which would fade too.
    context.globalCompositeOperation = 'destination-in';
    context.fillStyle = glow;
    context.fillRect(0, 0, width, height);
    context.globalCompositeOperation = 'lighter';
    const core = Math.max(2, height * 0.16);
    context.drawImage(line, 0, (height - core) / 2, width, core);
    context.globalCompositeOperation = 'source-over';
  }

  #lineOf(count: number): HTMLCanvasElement {
    this.#line ??= document.createElement('canvas');
    // Setting a width clears a canvas, so it is done only on change. A new canvas is 300 wide and
    // `count` at most 150, so the first call also sets the height.
    if (this.#line.width !== count) {
      this.#line.width = count;
      this.#line.height = 1;
    }
    return this.#line;
  }
}

/** Where there is no light, what is behind it shows: a picture of light paints nothing black. */
function letThrough(pixels: Uint8ClampedArray): void {
  for (let at = 0; at < pixels.length; at += 4) {
    const red = pixels[at] as number;
    const green = pixels[at + 1] as number;
    const blue = pixels[at + 2] as number;
    const level = Math.max(red, green, blue);
    // The brightest channel becomes the opacity and the color is scaled up to match: (100, 50, 0)
    // turns into (255, 128, 0) with alpha 100. Black stays at alpha 0 and skips the division by
    // zero.
    pixels[at + 3] = level;
    if (level === 0) continue;
    pixels[at] = (red * 255) / level;
    pixels[at + 1] = (green * 255) / level;
    pixels[at + 2] = (blue * 255) / level;
  }
}
