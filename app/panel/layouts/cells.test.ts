/*
 * Checks the way from a diagram to the cells its LEDs light, in the order of the wire, and back to
 * what is seen at each cell. Small canvases keep the expected cell numbers countable by hand.
 */
import { expect, test } from 'vitest';
import { LedPanelWiring } from '../../device/enumerations';
import { ledCountOf, lightsIn, panelCells, portCellMap } from './cells';
import { type LedPanel, type LedPanelLayoutDiagram, singlePanelLayout } from './LayoutDiagram';
import { drawnWires } from './wiresFixture';

test.each(LedPanelWiring.members)('the wire of a panel runs as drawn: %s', (wiring) => {
  const [square, wide] = drawnWires[wiring];
  for (const drawn of [square, wide]) {
    const rows = drawn.split(' ');
    const size = { width: rows[0]?.length ?? 0, height: rows.length };
    const cells = portCellMap(singlePanelLayout(size, wiring)).get(0) ?? [];
    // Each character of a drawing is an LED's place on the wire, so looking up every cell has to
    // give the drawing again.
    expect(
      rows
        .join('')
        .split('')
        .map((_, cell) => cells.indexOf(cell))
        .join(''),
    ).toBe(rows.join(''));
  }
});

const panel = (id: number, groupId: number, x: number, y: number, width = 2): LedPanel => ({
  id,
  groupId,
  width,
  height: 2,
  topLeft: { x, y },
  wiring: 'ltHorizBow',
});

const diagram = (...ledPanels: LedPanel[]): LedPanelLayoutDiagram => ({
  kind: 'panels',
  name: '',
  width: 6,
  height: 3,
  ledPanels,
});

test('panels on the same output are chained as they were added', () => {
  const joined = diagram(panel(1, 1, 4, 0), panel(2, 0, 0, 1), panel(3, 1, 2, 0));
  // Output 1 comes first because its panel was added first. Rows are six cells long, so the panel
  // at 4, 0 runs through 4 and 5, then back through 11 and 10.
  expect([...portCellMap(joined)]).toEqual([
    [1, [4, 5, 11, 10, 2, 3, 9, 8]],
    [0, [6, 7, 13, 12]],
  ]);
  expect(ledCountOf(joined)).toBe(12);
  expect(ledCountOf(diagram())).toBe(0);
  expect([...(lightsIn(joined) ?? [])].join()).toBe(
    '-1,-1,2,3,4,5,6,7,8,9,10,11,12,13,-1,-1,-1,-1',
  );
  expect(lightsIn(singlePanelLayout({ width: 3, height: 2 }, 'ltHorizBow'))).toBeUndefined();
});

test('an LED of an imported drawing is seen as large as it was drawn', () => {
  const pixels = [{ position: 0, location: { x: 2, y: 1 } }];
  const wide = { width: 5, height: 2, ledPixelRadius: 1, ports: [{ portNo: 0, pixels }] };
  // The circle reaches the cells whose middle is at most 1 away: 1.5 and 2.5 across, but not 3.5.
  // They hold 0, the LED's position, not their own number.
  expect([...(lightsIn({ kind: 'dxf', name: '', ...wide }) ?? [])]).toEqual(
    [
      [-1, 0, 0, -1, -1],
      [-1, 0, 0, -1, -1],
    ].flat(),
  );
});

test('what hangs beside the canvas lights no other cell', () => {
  expect(panelCells(panel(1, 0, 5, 2), diagram())).toEqual([17, -1, -1, -1]);
  // Without the check of x, the last LED at -1, 1 would become 1 * 6 - 1 = 5 and light the end of
  // the row above.
  expect(panelCells(panel(1, 0, -1, 0), diagram())).toEqual([-1, 0, 6, -1]);
  const imported = {
    kind: 'dxf',
    name: '',
    width: 2,
    height: 1,
    ledPixelRadius: 0.5,
    ports: [
      { portNo: 2, pixels: [1, 2].map((position) => ({ position, location: { x: 0, y: 0 } })) },
    ],
  } as const;
  // Two cells are numbered 0 and 1, so position 2 is outside. It stays in the list as -1 to keep
  // its place on the wire.
  expect([...portCellMap(imported)]).toEqual([[2, [1, -1]]]);
});
