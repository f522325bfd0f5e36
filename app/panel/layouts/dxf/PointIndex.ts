import type { Point } from '../LayoutDiagram';

const NONE = -1;
/** Two squares may share a number, so what is found there has to be tested. */
const numberOf = (column: number, row: number) => column * 65_537 + row;

/** Finds what lies near a place without looking at everything: drawings may hold 200,000 lines. */
export class PointIndex {
  readonly #reach: number;
  /** The first point in each square; `#next` leads on from there, in the order of the drawing. */
  readonly #firsts = new Map<number, number>();
  readonly #next: Int32Array;

  /** `reach` is how far from a place anything is looked for. */
  constructor(points: readonly Point[], reach: number) {
    this.#reach = reach;
    this.#next = new Int32Array(points.length);
    for (let index = points.length - 1; index >= 0; index -= 1) {
      const { x, y } = points[index] as Point;
      const square = numberOf(Math.floor(x / reach), Math.floor(y / reach));
      this.#next[index] = this.#firsts.get(square) ?? NONE;
      this.#firsts.set(square, index);
    }
  }

  /** The number of the first point near a place that passes the test. */
  first({ x, y }: Point, test: (index: number) => boolean): number | undefined {
    const column = Math.floor(x / this.#reach);
    const row = Math.floor(y / this.#reach);
    let found: number | undefined;
    for (let across = -1; across <= 1; across += 1) {
      for (let down = -1; down <= 1; down += 1) {
        let index = this.#firsts.get(numberOf(column + across, row + down)) ?? NONE;
        while (index !== NONE && !test(index)) index = this.#next[index] ?? NONE;
        if (index !== NONE && (found === undefined || index < found)) found = index;
      }
    }
    return found;
  }
}
