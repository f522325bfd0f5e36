import { madeOnce } from '../../../base/madeOnce';
import { newCanvas } from '../../../common/canvas/Drawing';
import type { LfxDirection } from '../../../device/enumerations';
import { brightened } from './glare';
import { type Motion, stepsAt } from './Motion';
import { shownSpectrum } from './shownSpectrum';
import {
  drawStrip,
  type EffectLook,
  type StripEffect,
  type StripMoment,
  stripEffect,
} from './stripEffect';

const MOST_PIXELS = 150;

/** What a strip shows, as plain data. */
export interface StripLook {
  effect: EffectLook;
  /** 0 to 1. */
  brightness: number;
  reversed: boolean;
  /** Where the effect lets people choose one. */
  direction?: LfxDirection | undefined;
  /** Pixels of one run of the effect. */
  runLength: number;
  motion: Motion;
}

/** `time` counts seconds. */
export const momentOf = ({ motion, ...look }: StripLook, time: number): StripMoment => ({
  step: stepsAt(motion, time),
  spectrum: shownSpectrum(time),
  brightness: look.brightness,
  reversed: look.reversed,
});

/** Of 255: nobody sees a light change by less. */
const SEEN = 2;

/**
 * The light of a strip at this moment, to be painted. Where there is no light, the pixels let through what is behind
 * them: light paints nothing black.
 */
export class LiveStrip {
  /** Four bytes (RGBA) a pixel. */
  readonly pixels: Uint8ClampedArray<ArrayBuffer>;
  /** Changes whenever the strip looks different. */
  version = 0;
  readonly #look: StripLook;
  readonly #effect: StripEffect;
  readonly #line: OffscreenCanvas | HTMLCanvasElement;
  readonly #shown: Uint8ClampedArray;
  readonly #next: Uint8ClampedArray;
  #time: number | undefined;

  constructor(look: StripLook) {
    const count = Math.min(MOST_PIXELS, Math.max(1, look.runLength));
    this.pixels = new Uint8ClampedArray(count * 4);
    this.#shown = new Uint8ClampedArray(count * 4);
    this.#next = new Uint8ClampedArray(count * 4);
    this.#look = look;
    this.#effect = stripEffect(look.effect);
    this.#line = newCanvas(count, 1);
  }

  get count(): number {
    return this.pixels.length / 4;
  }

  /** `time` counts seconds. */
  update(time: number): void {
    if (time === this.#time) return;
    this.#time = time;
    drawStrip(this.#effect, momentOf(this.#look, time), this.#next);
    const shown = this.#shown;
    const looksTheSame = this.#next.every(
      (level, index) => Math.abs(level - (shown[index] as number)) < SEEN,
    );
    if (looksTheSame) return;
    this.version += 1;
    shown.set(this.#next);
    this.pixels.set(shown);
    letThrough(this.pixels);
  }

  /** The pixels side by side in one row, to be drawn at any size, `gain` times as bright. */
  line(gain = 1): OffscreenCanvas | HTMLCanvasElement {
    const context = this.#line.getContext('2d') as CanvasRenderingContext2D | null;
    const image = new ImageData(this.count, 1);
    brightened(this.pixels, gain, image.data);
    context?.putImageData(image, 0, 0);
    return this.#line;
  }

  /** CSS color at a place from 0 to 1, somewhat stronger than it is when `gain` is over 1. */
  colorAt(place: number, gain = 1): string {
    const at = Math.min(this.count - 1, Math.floor(place * this.count)) * 4;
    const [red, green, blue, level = 0] = this.pixels.subarray(at, at + 4);
    return `rgb(${red} ${green} ${blue} / ${Math.min(1, (level / 255) * gain).toFixed(3)})`;
  }
}

const stripWith = madeOnce((look: StripLook) => new LiveStrip(look));

/** The strip with this look at this moment. What can be kept from frame to frame is kept. */
export function liveStrip(look: StripLook, time: number): LiveStrip {
  const strip = stripWith(look);
  strip.update(time);
  return strip;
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
