import { computedStruct, makeAutoObservable, observableRef } from 'mobx';
import { clamp } from '../base/interpolation';
import type { LedSize } from '../base/leds';
import type { Point } from '../panel/layouts/LayoutDiagram';

const ZOOM_STEP = 0.1;
const LARGEST_SCALE = 4;
/** Canvases with more cells in a row or column can be made larger than four times. */
const CELLS_AT_LARGEST = 256;
const ZOOM_PER_WHEEL_PIXEL = 0.002;
const MIDDLE: Point = { x: 0.5, y: 0.5 };

export interface Box extends LedSize {
  left: number;
  top: number;
}

/** Which part of the canvas is seen, and how large. Lengths are pixels of the screen. */
export class BoardView {
  /** The room on the page. */
  area: LedSize = { width: 0, height: 0 };
  /** 1 shows the whole canvas. */
  scale = 1;
  /** What stays in its place while it is zoomed, from 0 to 1 across the canvas. */
  focus = MIDDLE;
  readonly #canvas: () => LedSize;
  readonly #largestScale: number;

  constructor(canvas: () => LedSize, largestScale = LARGEST_SCALE) {
    this.#canvas = canvas;
    this.#largestScale = largestScale;
    makeAutoObservable(this, {
      area: observableRef,
      focus: observableRef,
      // The grid isn't painted anew because something on it has moved.
      box: computedStruct,
    });
  }

  setArea(area: LedSize): void {
    this.area = area;
  }

  get largestScale(): number {
    const { width, height } = this.#canvas();
    return this.#largestScale * Math.max(1, width / CELLS_AT_LARGEST, height / CELLS_AT_LARGEST);
  }

  get canGrow(): boolean {
    return this.scale < this.largestScale;
  }

  get canShrink(): boolean {
    return this.scale > 1;
  }

  /** The side of a cell. */
  get cell(): number {
    const { width, height } = this.#canvas();
    return Math.min(this.area.width / width, this.area.height / height) * this.scale;
  }

  /** Where the canvas lies within the area. */
  get box(): Box {
    const { width, height } = this.#canvas();
    const box = { width: width * this.cell, height: height * this.cell };
    return {
      ...box,
      left: (this.area.width - box.width) * (box.width > this.area.width ? this.focus.x : 0.5),
      top: (this.area.height - box.height) * (box.height > this.area.height ? this.focus.y : 0.5),
    };
  }

  pan(across: number, down: number): void {
    const { left, top } = this.box;
    this.#putAt(left + across, top + down);
  }

  /** What is under `at` stays there; without it, what was in the middle or at an edge. */
  zoomTo(scale: number, at?: Point): void {
    const before = this.box;
    this.scale = clamp(scale, 1, this.largestScale);
    if (!at || before.width === 0 || before.height === 0) return;
    const { width, height } = this.box;
    this.#putAt(
      at.x - ((at.x - before.left) * width) / before.width,
      at.y - ((at.y - before.top) * height) / before.height,
    );
  }

  /** One of two fingers has moved, and the other has stayed. Their places are those in the area. */
  pinch(at: Point, before: Point, other: Point): void {
    const spread = (point: Point) => Math.hypot(point.x - other.x, point.y - other.y);
    this.pan((at.x - before.x) / 2, (at.y - before.y) / 2);
    if (spread(before) === 0) return;
    const middle = { x: (at.x + other.x) / 2, y: (at.y + other.y) / 2 };
    this.zoomTo((this.scale * spread(at)) / spread(before), middle);
  }

  turnWheel(pixels: number, at: Point): void {
    this.zoomTo(this.scale * Math.exp(-pixels * ZOOM_PER_WHEEL_PIXEL), at);
  }

  /** In steps of a tenth, whatever fingers have made of the scale. */
  zoomBy(steps: 1 | -1): void {
    this.zoomTo(1 + (Math.round((this.scale - 1) / ZOOM_STEP) + steps) * ZOOM_STEP);
  }

  #putAt(left: number, top: number): void {
    const { width, height } = this.box;
    const share = (start: number, hidden: number, before: number) =>
      hidden > 0 ? clamp(-start / hidden, 0, 1) : before;
    this.focus = {
      x: share(left, width - this.area.width, this.focus.x),
      y: share(top, height - this.area.height, this.focus.y),
    };
  }
}
