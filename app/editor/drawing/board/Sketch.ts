import {
  boardPixels,
  type GraffitiBoard,
  type GraffitiStroke,
  strokeColors,
} from '../../../panel/animations/graffiti';
import type { Point } from '../../../panel/layouts/LayoutDiagram';
import { cellsBetween } from './cellsBetween';

/** What a line is drawn with. */
export type Ink = Omit<GraffitiStroke, 'cells'>;

export const eraser: Ink = { color: 0, gradient: undefined };

interface Line {
  readonly ink: Ink;
  /** In the order in which the finger came to them, each once. */
  readonly cells: number[];
  readonly known: Set<number>;
  /** Where the finger is; it may have left the drawing. */
  at: Point;
}

/**
 * A drawing with a finger on it. The line that is being drawn is only here: a drawing that was made
 * anew with each movement would keep the finger waiting.
 */
export class Sketch {
  #board: GraffitiBoard;
  /** Without the line that is being drawn. */
  #paper: Uint32Array;
  /** All cells as they look now, row by row. */
  readonly colors: Uint32Array;
  /** For each cell, the one whose color is seen there: whatever is drawn where no LED is isn't seen. */
  readonly lights: Int32Array | undefined;
  #line: Line | undefined;

  constructor(board: GraffitiBoard, lights?: Int32Array) {
    this.#board = board;
    this.lights = lights;
    this.#paper = boardPixels(board);
    this.colors = this.#paper.slice();
  }

  get board(): GraffitiBoard {
    return this.#board;
  }

  get isDrawing(): boolean {
    return this.#line !== undefined;
  }

  /** Something else has changed the drawing, such as undo. It has as many cells as before. */
  replace(board: GraffitiBoard): void {
    if (board === this.#board) return;
    this.#board = board;
    this.#paper = boardPixels(board);
    this.colors.set(this.#paper);
    this.#paint(0);
  }

  begin(ink: Ink, at: Point): void {
    this.end();
    this.#line = { ink, cells: [], known: new Set(), at };
    this.#add([at]);
  }

  /** Draws all cells on the way. */
  drawTo(at: Point): void {
    const line = this.#line;
    if (!line) return;
    const way = cellsBetween(line.at, at);
    line.at = at;
    this.#add(way);
  }

  /** The drawing with the line, or nothing if nobody would see a difference. */
  end(): GraffitiBoard | undefined {
    const line = this.#line;
    this.#line = undefined;
    if (!line?.cells.some((cell) => this.colors[cell] !== this.#paper[cell])) return undefined;
    const stroke = { ...line.ink, cells: Uint32Array.from(line.cells) };
    this.#board = { ...this.#board, strokes: [...this.#board.strokes, stroke] };
    this.#paper.set(this.colors);
    return this.#board;
  }

  /** As if the line had never been begun. */
  cancel(): void {
    this.#line = undefined;
    this.colors.set(this.#paper);
  }

  #add(way: readonly Point[]): void {
    const { columns, rows } = this.#board;
    const { cells, known } = this.#line as Line;
    const before = cells.length;
    for (const { x, y } of way) {
      if (x < 0 || y < 0 || x >= columns || y >= rows) continue;
      const cell = y * columns + x;
      // A touch anywhere on a large LED means all of it.
      for (const drawn of [cell, this.lights?.[cell] ?? cell]) {
        if (drawn < 0 || known.has(drawn)) continue;
        known.add(drawn);
        cells.push(drawn);
      }
    }
    if (cells.length > before) this.#paint(before);
  }

  /** A gradient stretches with its line; otherwise only what is new has to be painted. */
  #paint(from: number): void {
    if (!this.#line) return;
    const { ink, cells } = this.#line;
    const fresh = ink.gradient ? cells : cells.slice(from);
    const stroke = { ...ink, cells: Uint32Array.from(fresh) };
    strokeColors(stroke, this.#board.background).forEach((color, index) => {
      this.colors[fresh[index] as number] = color;
    });
  }
}
