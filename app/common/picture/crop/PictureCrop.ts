import { makeAutoObservable } from 'mobx';
import { clamp } from '../../../base/interpolation';
import type { Point } from '../../drag/DragTracker';

export const MOST_ZOOM = 4;

interface Size {
  readonly width: number;
  readonly height: number;
}

/** Counted in points of the picture. */
export interface PicturePart extends Size {
  readonly left: number;
  readonly top: number;
}

/** Which part of a picture is kept. Its shape is given. */
export class PictureCrop {
  /** How many times smaller than the largest possible part. */
  zoom = 1;
  /** From the middle of the picture to that of the part, in points. */
  shift: Point = { x: 0, y: 0 };
  readonly #picture: Size;
  readonly #largest: Size;

  /** `ratio` is that of the part's width to its height. */
  constructor(picture: Size, ratio = 1) {
    this.#picture = picture;
    this.#largest = {
      width: Math.min(picture.width, picture.height * ratio),
      height: Math.min(picture.height, picture.width / ratio),
    };
    makeAutoObservable(this);
  }

  get part(): PicturePart {
    const width = this.#largest.width / this.zoom;
    const height = this.#largest.height / this.zoom;
    return {
      left: (this.#picture.width - width) / 2 + this.shift.x,
      top: (this.#picture.height - height) / 2 + this.shift.y,
      width,
      height,
    };
  }

  setZoom(zoom: number): void {
    this.zoom = clamp(zoom, 1, MOST_ZOOM);
    this.moveBy(0, 0);
  }

  /** In widths and heights of the part. It never leaves the picture. */
  moveBy(x: number, y: number): void {
    const { width, height } = this.part;
    const room = { x: (this.#picture.width - width) / 2, y: (this.#picture.height - height) / 2 };
    this.shift = {
      x: clamp(this.shift.x + x * width, -room.x, room.x),
      y: clamp(this.shift.y + y * height, -room.y, room.y),
    };
  }
}
