/*
 * Replays a drawing by laying down the empty board and painting its cells over it, one after
 * another, up to the one that is due. Board and cells are translated to lights once, at the start.
 */
import type { LedSize } from '../../../base/leds';
import { fitted, placesOnPanel } from '../fitted';
import {
  boardPixels,
  type GraffitiBoard,
  graffitiBoard,
  newBoard,
  strokeColors,
} from '../graffiti';
import { type Begin, kind } from '../Kind';
import { fields, or, real, type ValueOf } from '../stored';

const stored = fields(
  { board: graffitiBoard, speed: or(0.5, real) },
  // Spelled like this in all files.
  { board: 'graffitiBoradValue' },
);
type GraffitiBoardParams = ValueOf<typeof stored>;

/** A drawing that comes into being once more, cell by cell, as the finger has drawn it. */
const begin: Begin<GraffitiBoardParams> = ({ board, speed }, size) => {
  const cells = cellsOf(board, size);
  const paper = fitted(
    boardPixels({ ...board, strokes: [] }),
    { width: board.columns, height: board.rows },
    size,
  );
  // An empty drawing would otherwise give a remainder by 0.
  const count = Math.max(1, cells.length);
  return (pixels, frame) => {
    // At speed 0.5 a cell is added per frame: 40 cells are complete at frame 39, and frame 40
    // begins anew.
    const last = Math.floor(2 * speed * frame) % count;
    pixels.set(paper);
    for (let at = 0; at <= last && at < cells.length; at += 1) {
      const { places, color } = cells[at] as DrawnCell;
      for (const place of places) pixels[place] = color;
    }
  };
};

interface DrawnCell {
  /** All lights that this cell of the board covers; none on a much smaller panel. */
  readonly places: readonly number[];
  readonly color: number;
}

/**
 * The order of strokes and of cells within them must stay, as later cells paint over earlier ones
 * on the same light.
 */
function cellsOf(board: GraffitiBoard, size: LedSize): readonly DrawnCell[] {
  const places = placesOnPanel({ width: board.columns, height: board.rows }, size);
  return board.strokes.flatMap((stroke) => {
    const colors = strokeColors(stroke, board.background);
    return Array.from(stroke.cells, (cell, at) => ({
      places: places[cell] ?? [],
      color: colors[at] as number,
    }));
  });
}

function cycle({ board, speed }: GraffitiBoardParams): number {
  const cells = board.strokes.reduce((sum, stroke) => sum + stroke.cells.length, 0);
  return speed > 0 ? Math.max(1, Math.ceil(cells / (2 * speed))) : 1;
}

export const graffiti = kind({
  stored,
  first: { board: newBoard(16, 16), speed: 0.5 },
  begin,
  cycle,
  // The last frame of the cycle, where the drawing is complete.
  best: (drawing) => cycle(drawing) - 1,
});
