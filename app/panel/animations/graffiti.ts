import { type Argb, type ColorStop, gradientColor } from '../../base/color';
import type { LedSize } from '../../base/leds';
import { madeOnce } from '../../base/madeOnce';
import { fitted, placesOnPanel } from './fitted';
import { clamped, color, fields, list, number, perhaps, pixels, type Stored } from './stored';

/** One movement of the finger. */
export interface GraffitiStroke {
  /** 0 erases. */
  readonly color: Argb;
  /** Along the stroke, with positions from 0 to 255; it goes before the color, but doesn't erase. */
  readonly gradient: readonly ColorStop[] | undefined;
  /** In the order in which the finger came to them, each once: row × columns + column. */
  readonly cells: Uint32Array;
}

export interface GraffitiBoard {
  readonly columns: number;
  readonly rows: number;
  readonly background: Argb;
  /** What was there before the first stroke, such as a picture, row by row; empty if nothing was. */
  readonly picture: Uint32Array;
  readonly strokes: readonly GraffitiStroke[];
}

export const newBoard = (columns: number, rows: number): GraffitiBoard => ({
  columns,
  rows,
  background: 0xff000000,
  picture: new Uint32Array(),
  strokes: [],
});

/** The color of each cell of a stroke, in their order. */
export function strokeColors(stroke: GraffitiStroke, background: Argb): Uint32Array {
  const { cells, color, gradient } = stroke;
  if (color === 0) return new Uint32Array(cells.length).fill(background);
  if (!gradient?.length) return new Uint32Array(cells.length).fill(color);
  const stops = gradient.map((stop) => ({ ...stop, position: stop.position / 255 }));
  // Levels are cut, not rounded, as wherever else such drawings are opened: the same file is the same picture.
  return cells.map((_, index) => gradientColor(stops, index / cells.length, Math.floor));
}

/**
 * A drawing that was undone, now that another picture lies under what was left: its lines come back on top
 * of that.
 */
export function onPicture(
  undone: GraffitiBoard,
  { picture, strokes }: GraffitiBoard,
  inserted: Uint32Array,
): GraffitiBoard {
  const isSamePicture = undone.picture === picture || undone.picture.length + picture.length === 0;
  if (!isSamePicture) return undone;
  return { ...undone, picture: inserted, strokes: undone.strokes.slice(strokes.length) };
}

/**
 * A drawing as somebody goes on with it on another panel: as large as that, with all that is seen there. What is drawn
 * on cells of another size could fall between the LEDs.
 */
export const boardOnPanel = (board: GraffitiBoard, panel: LedSize): GraffitiBoard =>
  board.columns === panel.width && board.rows === panel.height ? board : boardsOn(panel)(board);

/** Always the same ones, as long as nobody draws on them. */
const boardsOn = madeOnce((panel: LedSize) =>
  madeOnce((board: GraffitiBoard): GraffitiBoard => {
    const { columns, rows, picture, strokes } = board;
    const size = { width: columns, height: rows };
    const places = placesOnPanel(size, panel);
    return {
      ...board,
      columns: panel.width,
      rows: panel.height,
      picture: picture.length > 0 ? fitted(picture, size, panel) : picture,
      strokes: strokes.map((stroke) => ({
        ...stroke,
        cells: Uint32Array.from([...stroke.cells].flatMap((cell) => places[cell] ?? [])),
      })),
    };
  }),
);

/** All cells as they look when the drawing is finished, row by row. */
export function boardPixels(board: GraffitiBoard): Uint32Array {
  const { columns, rows, background, picture, strokes } = board;
  const colors = new Uint32Array(columns * rows).fill(background);
  colors.set(picture.subarray(0, colors.length));
  for (const stroke of strokes) {
    const painted = strokeColors(stroke, background);
    // Typed arrays ignore what lies beyond their end.
    stroke.cells.forEach((cell, index) => {
      colors[cell] = painted[index] as number;
    });
  }
  return colors;
}

const storedStroke: Stored<GraffitiStroke> = fields({
  color,
  gradient: perhaps(list(fields({ position: number, color }))),
  cells: pixels,
});

/** In one direction: a broken file must not ask for more memory than there is. */
const MOST_CELLS = 1024;

const storedBoard = fields(
  {
    columns: clamped(0, MOST_CELLS),
    rows: clamped(0, MOST_CELLS),
    colors: pixels,
    background: perhaps(color),
    picture: perhaps(pixels),
    strokes: perhaps(list(storedStroke)),
  },
  { columns: 'column', rows: 'row', colors: 'rawColors' },
);

/** Files that know no strokes hold only the finished drawing. */
export const graffitiBoard: Stored<GraffitiBoard> = {
  read: (json) => {
    const { columns, rows, colors, background, picture, strokes } = storedBoard.read(json);
    return {
      columns,
      rows,
      background: background ?? 0xff000000,
      picture: (strokes && picture) ?? colors,
      strokes: strokes ?? [],
    };
  },
  write: (board) => storedBoard.write({ ...board, colors: boardPixels(board) }),
};
