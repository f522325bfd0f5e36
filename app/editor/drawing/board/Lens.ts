import type { LedSize } from '../../../base/leds';
import type { Point } from '../../../panel/layouts/LayoutDiagram';
import type { BoardView } from '../../BoardView';
import { paintCells } from './paintCells';
import type { Sketch } from './Sketch';

/** On each side; the one under the finger is in the middle of an odd number. */
export const LENS_CELLS = 7;
/** From the finger to the middle of the lens: a thumb doesn't reach so far. */
const DISTANCE = 88;
/** A finger doesn't cover larger cells. */
const LARGEST_CELL = 40;

/** Shows beside a finger what it covers. */
export class Lens {
  readonly #glass: HTMLElement;
  readonly #cells: HTMLCanvasElement;
  readonly #radius: number;

  constructor(glass: HTMLElement, cells: HTMLCanvasElement) {
    this.#glass = glass;
    this.#cells = cells;
    this.#radius = glass.offsetWidth / 2;
  }

  /** `finger` is its place in the area, `at` the cell below it. */
  show(finger: Point, at: Point, { area, cell }: BoardView, sketch: Sketch): void {
    if (cell > LARGEST_CELL) return;
    const { style } = this.#glass;
    const { x, y } = this.#placeFor(finger, area);
    style.translate = `${x}px ${y}px`;
    style.opacity = '1';
    paintCells(this.#cells, around(at, sketch));
  }

  hide(): void {
    this.#glass.style.opacity = '0';
  }

  /** Above the finger, or beside it where there is no room. */
  #placeFor(finger: Point, { width, height }: LedSize): Point {
    const radius = this.#radius;
    const hasRoomAbove = finger.y >= DISTANCE + radius;
    const sideways = finger.x > width / 2 ? -DISTANCE : DISTANCE;
    const edgeOf = (middle: number, room: number) =>
      Math.max(0, Math.min(middle - radius, room - 2 * radius));
    return {
      x: edgeOf(finger.x + (hasRoomAbove ? 0 : sideways), width),
      y: edgeOf(hasRoomAbove ? finger.y - DISTANCE : finger.y, height),
    };
  }
}

/** The cells around one; there are none beside the drawing, and where no LED is. */
function around(at: Point, { board: { columns, rows }, colors, lights }: Sketch): Uint32Array {
  const first = { x: at.x - (LENS_CELLS >> 1), y: at.y - (LENS_CELLS >> 1) };
  return Uint32Array.from({ length: LENS_CELLS ** 2 }, (_, place) => {
    const x = first.x + (place % LENS_CELLS);
    const y = first.y + Math.floor(place / LENS_CELLS);
    const isInside = x >= 0 && y >= 0 && x < columns && y < rows;
    const cell = y * columns + x;
    return isInside ? (colors[lights ? (lights[cell] as number) : cell] ?? 0) : 0;
  });
}
