import { BLACK, mixColors } from '../../../base/color';
import { wrap } from '../../../base/interpolation';
import type { LedSize } from '../../../base/leds';
import type { Art } from './art';

/** How much of its place a figure fills, so that it has room to move. */
const FILLED = 0.92;

/** What one frame is drawn on. Its middle is 0, and the shorter side goes from -1 to 1. */
export class Sheet {
  /** As documents have them: ARGB, row by row. */
  readonly pixels: Uint32Array;
  readonly #size: LedSize;
  readonly #half: number;

  constructor(size: LedSize) {
    this.#size = size;
    this.#half = Math.min(size.width, size.height) / 2;
    this.pixels = new Uint32Array(size.width * size.height).fill(BLACK);
  }

  /** How far the sides are from the middle. */
  get right(): number {
    return this.#size.width / 2 / this.#half;
  }

  get bottom(): number {
    return this.#size.height / 2 / this.#half;
  }

  /** Colors each light by where it is. Nothing leaves what is there. */
  paint(colorAt: (x: number, y: number) => number | undefined): void {
    const { width, height } = this.#size;
    for (let row = 0, at = 0; row < height; row += 1) {
      const y = (row + 0.5 - height / 2) / this.#half;
      for (let column = 0; column < width; column += 1, at += 1) {
        const color = colorAt((column + 0.5 - width / 2) / this.#half, y);
        if (color !== undefined) this.pixels[at] = color;
      }
    }
  }

  /** Paints a picture that stands in the middle, or several side by side on long panels. */
  paintEach(colorAt: (x: number, y: number) => number | undefined): void {
    const [across, along] = [this.right, this.bottom].map((side) => {
      const length = (2 * side) / placesAlong(side, 2 * this.#half);
      // From the middle of the place that it is in.
      return (place: number) => wrap(place + side, length) - length / 2;
    }) as [(x: number) => number, (y: number) => number];
    this.paint((x, y) => colorAt(across(x), along(y)));
  }

  /** One light, or a square of them on large panels, at a share of the width and of the height. */
  dot(across: number, along: number, color: number): void {
    const { width, height } = this.#size;
    const length = Math.max(1, Math.round(this.#half / 12));
    const [left, top] = [Math.floor(across * width), Math.floor(along * height)];
    for (let row = Math.max(0, top); row < Math.min(height, top + length); row += 1) {
      for (let column = Math.max(0, left); column < Math.min(width, left + length); column += 1) {
        this.pixels[row * width + column] = color;
      }
    }
  }

  /**
   * A figure in the middle, or a row of them on long panels. Where there is room, each of its dots is a
   * square of lights; on tiny panels, several dots share one. `right` and `down` move it, in dots.
   */
  stand(art: Art, { right = 0, down = 0 } = {}): void {
    const { width, height } = this.#size;
    const side = Math.min(width, height);
    const fitting = (FILLED * side) / Math.max(art.width, art.height);
    const scale =
      fitting > 1 ? Math.floor(fitting) : Math.min(1, side / art.height, side / art.width);
    const [across, along] = [places(width, side), places(height, side)];
    for (const middle of across) {
      for (const center of along) {
        const left = Math.round(middle + (right - art.width / 2) * scale);
        const top = Math.round(center + (down - art.height / 2) * scale);
        this.#put(art, left, top, scale);
      }
    }
  }

  #put(art: Art, left: number, top: number, scale: number): void {
    const { width, height } = this.#size;
    const [wide, high] = [Math.ceil(art.width * scale), Math.ceil(art.height * scale)];
    for (let row = Math.max(0, -top); row < high && top + row < height; row += 1) {
      for (let column = Math.max(0, -left); column < wide && left + column < width; column += 1) {
        const dot = art.dotAt((column + 0.5) / scale, (row + 0.5) / scale);
        if (dot !== undefined) this.pixels[(top + row) * width + left + column] = dot;
      }
    }
  }

  /** Lets something shine on top of what is there. */
  glow(color: number, strengthAt: (x: number, y: number) => number): void {
    let at = 0;
    this.paint((x, y) => {
      const below = this.pixels[at] as number;
      at += 1;
      const strength = strengthAt(x, y);
      return strength > 0 ? mixColors(below, color, Math.min(1, strength)) : below;
    });
  }
}

/** On panels with fewer lights, figures would touch each other. */
const SMALL = 12;

/** How many squares stand side by side, by how much longer than wide a panel is. */
const placesAlong = (ratio: number, side: number) =>
  Math.max(1, Math.floor(side < SMALL ? ratio / 1.3 : ratio));

function places(length: number, side: number): number[] {
  const count = placesAlong(length / side, side);
  return Array.from({ length: count }, (_, place) => ((place + 0.5) * length) / count);
}
