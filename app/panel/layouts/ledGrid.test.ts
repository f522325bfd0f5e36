/*
 * Checks the coarser grid that ledGrid makes of a drawing: its size, and the cell of each LED as
 * portCellMap gives it. The drawings made here put all LEDs at position 0, so cells that differ
 * can only come from ledGrid, and a size of 165 by 125 means that the layout was left as it was.
 */
import { expect, test } from 'vitest';
import { lightsIn, portCellMap } from './cells';
import type { DxfLayoutDiagram, LayoutDiagram, Point } from './LayoutDiagram';
import { ledGrid } from './ledGrid';

/** LEDs of a drawing in its true size, where each cell is a millimeter. */
const drawn = (places: readonly Point[]): DxfLayoutDiagram => ({
  kind: 'dxf',
  name: 'Sign',
  width: 165,
  height: 125,
  ledPixelRadius: 2.5,
  ports: [{ portNo: 2, pixels: places.map((location) => ({ position: 0, location })) }],
});

const cellsOf = (layout: LayoutDiagram) => portCellMap(layout).get(2);

test('effects are drawn on a cell for each LED, however far apart they hang', () => {
  // Tiny shifts in x stand for errors of calculation, which must not move an LED to another
  // column.
  const wall = Array.from({ length: 16 * 12 }, (_, led) => ({
    x: 2.5 + 10 * (led % 16) + (led % 3) * 1e-6,
    y: 2.5 + 10 * Math.floor(led / 16),
  }));
  const grid = ledGrid(drawn(wall));
  expect([grid.width, grid.height]).toEqual([16, 12]);
  expect(cellsOf(grid)).toEqual(wall.map((_, led) => led));
  expect(lightsIn(grid), 'no cell is dark').toBeUndefined();
});

// Cells are as wide as the middle one of the sorted distances. In the shifted rows that is 10, so
// x = 5 gives 5 / 10 + 0.5 = 1, the second column, and cell 4 + 1 = 5. With a gap the distances
// are 10, 10, 10 and 40, and the LED at 70 lands in column 6. The last three cases have no
// distance above 1, so nothing changes.
test.each<{ name: string; places: [number, number][]; size: number[]; cells: number[] }>([
  {
    name: 'every other row is shifted by half',
    places: [0, 10, 20, 5, 15, 25].map((x, led) => [x, led < 3 ? 0 : 9]),
    size: [4, 2],
    cells: [0, 1, 2, 5, 6, 7],
  },
  {
    name: 'a gap in the row',
    places: [10, 20, 30, 70].map((x) => [x, 4]),
    size: [7, 1],
    cells: [0, 1, 2, 6],
  },
  { name: 'one LED', places: [[80, 60]], size: [165, 125], cells: [0] },
  {
    name: 'two in one place',
    places: [
      [8, 6],
      [8, 6],
    ],
    size: [165, 125],
    cells: [0, 0],
  },
  {
    name: 'as close as cells',
    places: [
      [1, 1],
      [2, 1],
    ],
    size: [165, 125],
    cells: [0, 0],
  },
])('LEDs keep their places to each other: $name', ({ places, size, cells }) => {
  const grid = ledGrid(drawn(places.map(([x, y]) => ({ x, y }))));
  expect([grid.width, grid.height]).toEqual(size);
  expect(cellsOf(grid)).toEqual(cells);
});
