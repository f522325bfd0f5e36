/*
 * Plays a finger on small boards and compares the live colors, and the stroke that is kept, with
 * what should be there. The order of calls is that of a real finger: begin, drawTo for each
 * movement, then end or cancel.
 */
import { expect, test } from 'vitest';
import { RED } from '../../../base/color';
import { boardPixels, newBoard } from '../../../panel/animations/graffiti';
import { eraser, type Ink, Sketch } from './Sketch';

const red: Ink = { color: RED, gradient: undefined };
const redToBlue: Ink = {
  color: RED,
  gradient: [
    { position: 0, color: RED },
    { position: 255, color: 0xff0000ff },
  ],
};

/** Which cells are lit, row by row. */
const lit = ({ colors, board: { columns, rows } }: Sketch) =>
  Array.from({ length: rows }, (_, row) =>
    Array.from(colors.subarray(row * columns, (row + 1) * columns), (color) =>
      color === 0xff000000 ? '.' : '#',
    ).join(''),
  );

test('a fast finger leaves no gaps, and a line that leaves the board comes back where it is', () => {
  const sketch = new Sketch(newBoard(8, 4));
  sketch.begin(red, { x: 0, y: 0 });
  sketch.drawTo({ x: 6, y: 3 });
  expect(lit(sketch)).toEqual(['#.......', '.##.....', '...##...', '.....##.']);
  // The finger goes around the corner outside. Only cells on the board are kept, here the last
  // ones of rows 3 and 0, but its place is followed all the way, so no line cuts across the board.
  sketch.drawTo({ x: 30, y: 3 });
  sketch.drawTo({ x: 30, y: -9 });
  sketch.drawTo({ x: 7, y: 0 });
  expect(lit(sketch)).toEqual(['#......#', '.##.....', '...##...', '.....###']);
});

test.each([
  ['a color', red],
  ['a gradient', redToBlue],
])('what is seen while %s is drawn is what is kept', (_, ink) => {
  const sketch = new Sketch(newBoard(16, 16));
  sketch.begin(ink, { x: 2, y: 2 });
  // The way comes back to (9, 4), so the line meets cells that it already has.
  for (const at of [
    { x: 9, y: 4 },
    { x: 3, y: 12 },
    { x: 9, y: 4 },
    { x: 15, y: 15 },
  ]) {
    sketch.drawTo(at);
  }
  // A copy, as the sketch goes on using its own array. A gradient was painted anew over the whole
  // line with each movement, and must end up as the finished stroke is painted.
  const seen = sketch.colors.slice();
  const drawn = sketch.end();
  expect(drawn && boardPixels(drawn)).toEqual(seen);
  expect(new Set(drawn?.strokes[0]?.cells).size).toBe(drawn?.strokes[0]?.cells.length);
});

test('an LED that is larger than a cell shines wherever it is touched', () => {
  // Cells 1 and 2 show the color of cell 0, and cell 5 that of cell 4; -1 is where no LED is. A
  // touch on cell 2 therefore draws 2 and then 0.
  const lights = Int32Array.of(-1, 0, 0, -1, 4, 4);
  const sketch = new Sketch(newBoard(6, 1), lights);
  sketch.begin(red, { x: 2, y: 0 });
  expect(lit(sketch)).toEqual(['#.#...']);
  expect(sketch.end()?.strokes[0]?.cells).toEqual(Uint32Array.of(2, 0));
});

test('nothing is kept that nobody sees, and undo reaches a line that is being drawn', () => {
  const blank = newBoard(4, 1);
  const sketch = new Sketch(blank);
  sketch.begin(eraser, { x: 0, y: 0 });
  sketch.drawTo({ x: 3, y: 0 });
  expect(sketch.end()).toBeUndefined();

  sketch.begin(red, { x: 0, y: 0 });
  const first = sketch.end();
  expect(first?.strokes).toHaveLength(1);
  sketch.begin(red, { x: 3, y: 0 });
  // The board goes back to before the first line, while the second is still under the finger. That
  // one is painted again on the blank board, so end gives one stroke and not two.
  sketch.replace(blank);
  expect(lit(sketch)).toEqual(['...#']);
  expect(sketch.end()?.strokes).toHaveLength(1);

  sketch.begin(eraser, { x: 3, y: 0 });
  sketch.cancel();
  expect(lit(sketch)).toEqual(['...#']);
});
