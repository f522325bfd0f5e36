import type { LedSize } from '../../../base/leds';
import type { Point } from '../../../panel/layouts/LayoutDiagram';
import { paintSheet } from './paintSheet';

/** An odd number: the one under the finger is in the middle. */
const CELLS = 7;
/** From the finger to the middle of the lens: a thumb doesn't reach so far. */
const DISTANCE = 88;
/** A finger doesn't cover larger cells. */
const LARGEST_CELL = 40;

/** Shows beside a finger what it covers. */
export class Lens {
  readonly #element: HTMLCanvasElement;
  readonly #cells: HTMLCanvasElement;
  #at: Point | undefined;

  constructor(element: HTMLCanvasElement, cells: HTMLCanvasElement) {
    this.#element = element;
    this.#cells = cells;
  }

  /** `finger` is its place in the area, `at` the cell below it. */
  show(finger: Point, at: Point, area: LedSize, cell: number): void {
    if (cell > LARGEST_CELL) return;
    const { style, clientWidth: side } = this.#element;
    const radius = side / 2;
    const hasRoomAbove = finger.y >= DISTANCE + radius;
    const sideways = finger.x > area.width / 2 ? -DISTANCE : DISTANCE;
    const x = finger.x + (hasRoomAbove ? 0 : sideways);
    const y = hasRoomAbove ? finger.y - DISTANCE : finger.y;
    const within = (place: number, room: number) =>
      Math.min(Math.max(place, radius), Math.max(radius, room - radius)) - radius;
    style.translate = `${within(x, area.width)}px ${within(y, area.height)}px`;
    style.opacity = '1';
    this.#at = at;
    this.paint();
  }

  hide(): void {
    this.#at = undefined;
    this.#element.style.opacity = '0';
  }

  paint(): void {
    const context = this.#element.getContext('2d');
    const at = this.#at;
    if (!at || !context) return;
    const { width: side } = this.#element;
    const cell = side / CELLS;
    const first = { x: at.x - (CELLS - 1) / 2, y: at.y - (CELLS - 1) / 2 };
    const box = {
      left: -first.x * cell,
      top: -first.y * cell,
      width: this.#cells.width * cell,
      height: this.#cells.height * cell,
    };
    context.fillStyle = '#000000';
    context.fillRect(0, 0, side, side);
    context.imageSmoothingEnabled = false;
    context.drawImage(this.#cells, box.left, box.top, box.width, box.height);
    paintSheet(context, { width: side, height: side }, box, cell);
    const middle = (side - cell) / 2;
    context.lineWidth = 5;
    context.strokeStyle = 'rgb(0 0 0 / 60%)';
    context.strokeRect(middle, middle, cell, cell);
    context.lineWidth = 2.5;
    context.strokeStyle = '#ffffff';
    context.strokeRect(middle, middle, cell, cell);
  }
}
