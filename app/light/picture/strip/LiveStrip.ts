import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import type { LightState } from '../../Light';
import { lightAppearance } from '../lightAppearance';
import { shownSpectrum } from './shownSpectrum';
import { drawStrip } from './stripEffect';

const MOST_PIXELS = 150;

/**
 * A strip's light at this moment, for whoever paints it. Its pace never jumps when the speed
 * changes. Where there is no light the pixels let through what is behind them: light paints
 * nothing black.
 */
export class LiveStrip {
  /** Four bytes (RGBA) a pixel. */
  pixels = new Uint8ClampedArray(4);
  #step = 0;
  #lastTime = 0;
  #line: HTMLCanvasElement | undefined;

  get count(): number {
    return this.pixels.length / 4;
  }

  /** `time` counts seconds. The pixels are those of one run of the effect, if no number is given. */
  update(lights: LightState, model: DeviceModel, time: number, pixelCount?: number): void {
    const look = lightAppearance(lights, model);
    this.#step += Math.max(0, time - this.#lastTime) * look.pace;
    this.#lastTime = time;
    const count = Math.min(MOST_PIXELS, Math.max(1, pixelCount ?? look.runLength));
    if (this.count !== count) this.pixels = new Uint8ClampedArray(count * 4);
    const moment = {
      step: this.#step,
      spectrum: shownSpectrum(time),
      brightness: look.brightness,
      reversed: look.reversed,
    };
    drawStrip(look.effect, moment, this.pixels);
    letThrough(this.pixels);
  }

  /** The pixels side by side in one row, to be drawn at any size. */
  get line(): HTMLCanvasElement {
    this.#line ??= document.createElement('canvas');
    const line = this.#line;
    if (line.width !== this.count || line.height !== 1) {
      line.width = this.count;
      line.height = 1;
    }
    const context = line.getContext('2d');
    const image = context?.createImageData(this.count, 1);
    if (image) {
      image.data.set(this.pixels);
      context?.putImageData(image, 0, 0);
    }
    return line;
  }

  /** CSS color at a place from 0 to 1, somewhat stronger than it is when `gain` is over 1. */
  colorAt(place: number, gain = 1): string {
    const at = Math.min(this.count - 1, Math.floor(place * this.count)) * 4;
    const [red, green, blue, level = 0] = this.pixels.subarray(at, at + 4);
    return `rgb(${red} ${green} ${blue} / ${Math.min(1, (level / 255) * gain).toFixed(3)})`;
  }
}

function letThrough(pixels: Uint8ClampedArray): void {
  for (let at = 0; at < pixels.length; at += 4) {
    const red = pixels[at] as number;
    const green = pixels[at + 1] as number;
    const blue = pixels[at + 2] as number;
    const level = Math.max(red, green, blue);
    pixels[at + 3] = level;
    if (level === 0) continue;
    pixels[at] = (red * 255) / level;
    pixels[at + 1] = (green * 255) / level;
    pixels[at + 2] = (blue * 255) / level;
  }
}
