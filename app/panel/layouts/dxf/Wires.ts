import type { Point } from '../LayoutDiagram';
import { PointIndex } from './PointIndex';
import type { Line } from './readDrawing';

/** The lines of a drawing, each of which leads from one LED to the next and is followed once. */
export class Wires {
  readonly #lines: readonly Line[];
  readonly #reach: number;
  readonly #starts: PointIndex;
  readonly #ends: PointIndex;
  readonly #followed = new Set<Line>();

  /** `reach` is how far from a point a line may begin that was meant to begin there. */
  constructor(lines: readonly Line[], reach: number) {
    const indexOf = (end: 'start' | 'end') =>
      new PointIndex(
        lines.map((line) => line[end]),
        reach,
      );
    this.#lines = lines;
    this.#reach = reach;
    this.#starts = indexOf('start');
    this.#ends = indexOf('end');
  }

  /** Where the wire leads that begins at a point, whichever way its line was drawn. */
  follow(from: Point): Point | undefined {
    return (
      this.#take(from, this.#starts, 'start')?.end ?? this.#take(from, this.#ends, 'end')?.start
    );
  }

  #take(from: Point, index: PointIndex, end: 'start' | 'end'): Line | undefined {
    const found = index.first(from, (number) => {
      const line = this.#lines[number] as Line;
      const { x, y } = line[end];
      return !this.#followed.has(line) && Math.hypot(x - from.x, y - from.y) <= this.#reach;
    });
    const line = found === undefined ? undefined : this.#lines[found];
    if (line) this.#followed.add(line);
    return line;
  }
}
