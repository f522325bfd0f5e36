import { makeAutoObservable } from 'mobx';
import { clamp } from '../../base/interpolation';
import type { Point } from '../../common/drag/DragTracker';

export const MOST_ZOOM = 4;

interface Size {
  width: number;
  height: number;
}

/**
 * Which square of a picture is kept. Its place counts in shares of the picture's shorter side, so
 * that it is the same on the screen and in the picture.
 */
export class PictureCrop {
  /** How many times smaller than the largest possible square. */
  zoom = 1;
  #center: Point = { x: 0, y: 0 };
  readonly #size: Size;

  constructor({ width, height }: Size) {
    const shorter = Math.min(width, height);
    this.#size = { width: width / shorter, height: height / shorter };
    makeAutoObservable(this);
  }

  /** Side of the square. */
  get side(): number {
    return 1 / this.zoom;
  }

  /** Its upper left corner, from that of the picture. */
  get corner(): Point {
    const { width, height } = this.#size;
    return {
      x: (width - this.side) / 2 + this.#center.x,
      y: (height - this.side) / 2 + this.#center.y,
    };
  }

  setZoom(zoom: number): void {
    this.zoom = clamp(zoom, 1, MOST_ZOOM);
    this.moveBy(0, 0);
  }

  /** In sides of the square. It never leaves the picture. */
  moveBy(x: number, y: number): void {
    const { width, height } = this.#size;
    const room = (length: number) => (length - this.side) / 2;
    this.#center = {
      x: clamp(this.#center.x + x * this.side, -room(width), room(width)),
      y: clamp(this.#center.y + y * this.side, -room(height), room(height)),
    };
  }
}
