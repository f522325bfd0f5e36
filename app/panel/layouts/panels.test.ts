/*
 * Tries the editing of panel layouts: adding, moving and turning panels, and sizing the canvas
 * around them. The functions return a new layout, or undefined where a panel has no room, and the
 * tests feed one result into the next call. Places are compared as short texts of the top left
 * corners, in the order of the panels.
 */
import { expect, test } from 'vitest';
import { LedPanelWiring } from '../../device/enumerations';
import { ledPlaces } from './cells';
import type { LedPanel, LedPanelLayoutDiagram } from './LayoutDiagram';
import {
  addPanel,
  blankLayout,
  fitToPanels,
  freePorts,
  isLayoutSize,
  isPanelSize,
  placeFor,
  replacePanel,
  resizeLayout,
  turnPanel,
} from './panels';

const template = { groupId: 0, width: 16, height: 8, wiring: 'ltHorizBow' } as const;

const places = (layout: LedPanelLayoutDiagram | undefined) =>
  layout?.ledPanels.map(({ topLeft: { x, y } }) => `${x},${y}`);

/**
 * Ids are the indexes, and what a panel gives itself wins over the template. Panels without a
 * place all start at 0,0.
 */
function layoutWith(size: { width: number; height: number }, ...panels: Partial<LedPanel>[]) {
  const ledPanels = panels.map((panel, id) => ({
    id,
    topLeft: { x: 0, y: 0 },
    ...template,
    ...panel,
  }));
  return { ...blankLayout, ...size, ledPanels };
}

test('a new panel hangs in the middle, or beside those that hang there', () => {
  const one = addPanel(blankLayout, template) as LedPanelLayoutDiagram;
  expect(places(one)).toEqual(['8,12']);
  const two = addPanel(one, { ...template, groupId: 2 }) as LedPanelLayoutDiagram;
  // The panel is 8 high, so it sits right on top of the first one, which begins at row 12.
  expect(places(two)).toEqual(['8,12', '8,4']);
  expect(two.ledPanels.map(({ id }) => id)).toEqual([0, 1]);
  expect(freePorts(two)).toEqual([1, 3]);
  expect(addPanel(blankLayout, { ...template, width: 33 })).toBeUndefined();

  const square = { ...template, width: 16, height: 16 };
  const first = addPanel(blankLayout, square) as LedPanelLayoutDiagram;
  // Alone, the first square hangs at 8,8 and leaves only 8 columns on either side. Both fit into
  // 32 columns only if it moves to the left edge.
  expect(places(addPanel(first, square)), 'the first one makes room').toEqual(['0,8', '16,8']);
});

// Two wide panels end up below each other and two high ones side by side. For squares, where both
// ways give the same area, the canvas grows to the right.
test.each([
  { hangs: [16, 16], added: [16, 16], canvas: [32, 16], at: '16,0' },
  { hangs: [32, 8], added: [32, 8], canvas: [32, 16], at: '0,8' },
  { hangs: [8, 32], added: [8, 32], canvas: [16, 32], at: '8,0' },
])('the canvas grows for a panel that has no room: $added beside $hangs', (row) => {
  const [width = 0, height = 0] = row.hangs;
  const [wide = 0, high = 0] = row.added;
  const full = layoutWith({ width, height }, { width, height });
  const grown = addPanel(full, { ...template, width: wide, height: high });
  expect([grown?.width, grown?.height]).toEqual(row.canvas);
  expect(places(grown)).toEqual(['0,0', row.at]);
});

test('a panel stays on the canvas', () => {
  const canvas = { width: 32, height: 32 };
  const layout = layoutWith(canvas, { width: 16, height: 16 });
  const moved = (changes: Partial<LedPanel>) =>
    places(replacePanel(layout, { ...(layout.ledPanels[0] as LedPanel), ...changes }));
  expect(moved({ topLeft: { x: 16, y: 16 } })).toEqual(['16,16']);
  // A panel that would stick out goes to the middle, not to the nearest edge: (32 - 16) / 2 = 8,
  // and for the next one (32 - 5) / 2, rounded down, is 13.
  expect(moved({ topLeft: { x: -3, y: 0 } })).toEqual(['8,8']);
  expect(moved({ width: 5, height: 5, topLeft: { x: 30, y: 0 } })).toEqual(['13,13']);
  expect(moved({ width: 33, height: 8 })).toBeUndefined();
  // Here the place is held at the edge instead: 20.4 is cut to 32 - 16 = 16, and -2 becomes 0.
  expect(placeFor({ width: 16, height: 16 }, { x: 20.4, y: -2 }, canvas)).toEqual({ x: 16, y: 0 });
});

test.each(LedPanelWiring.members)(
  'a turned panel has its LEDs where they hang then: %s',
  (wiring) => {
    const layout = layoutWith({ width: 9, height: 9 }, { width: 4, height: 3, wiring });
    const [panel] = layout.ledPanels as [LedPanel];
    const [turned] = turnPanel(layout, panel)?.ledPanels ?? [];
    if (!turned) throw new Error('The panel does not fit');
    // This is a quarter turn clockwise: the LED at 0,0 of a panel 3 high moves to 2,0, the top
    // right corner. The lists are compared in order, so the wire must also run through the LEDs as
    // before. Unequal sides reveal a mixed-up width and height.
    expect(ledPlaces(turned, turned.wiring)).toEqual(
      ledPlaces(panel, wiring).map(({ x, y }) => ({ x: panel.height - 1 - y, y: x })),
    );
  },
);

test('a panel that was turned all around hangs where it was', () => {
  let layout = layoutWith({ width: 32, height: 32 }, { topLeft: { x: 8, y: 12 } });
  const before = layout;
  for (let turn = 0; turn < 4; turn += 1) {
    layout = turnPanel(layout, layout.ledPanels[0] as LedPanel) as typeof layout;
  }
  expect(layout).toEqual(before);
  // Turned, the panel would be 16 high on a canvas of 8 rows.
  const flat = layoutWith({ width: 32, height: 8 }, {});
  expect(turnPanel(flat, flat.ledPanels[0] as LedPanel)).toBeUndefined();
});

test('the canvas holds all panels, and fits them at once', () => {
  const layout = layoutWith({ width: 64, height: 64 }, { topLeft: { x: 10, y: 12 } });
  // The panel ends at column 10 + 16 = 26 and row 12 + 8 = 20, so 26 by 20 is the smallest canvas
  // that holds it where it hangs.
  expect(resizeLayout(layout, { width: 25, height: 64 })).toBeUndefined();
  expect(resizeLayout(layout, { width: 26, height: 20 })).toMatchObject({ width: 26, height: 20 });
  const fitted = fitToPanels(layout);
  expect([fitted.width, fitted.height, places(fitted)]).toEqual([16, 8, ['0,0']]);
  // toBe asks for the very same object: a layout that already fits, or has no panels, isn't
  // copied.
  expect(fitToPanels(fitted)).toBe(fitted);
  expect(fitToPanels(blankLayout)).toBe(blankLayout);
});

test('sizes end where controllers do', () => {
  expect([192 * 144, 193 * 144, 0].map((width) => isLayoutSize({ width, height: 1 }))).toEqual([
    true,
    false,
    false,
  ]);
  const canvas = { width: 64, height: 32 };
  // The first has 1024 LEDs and is allowed. The second fits the canvas but has 1056, the third has
  // no width, and the last has few LEDs but is one column wider than the canvas.
  const sizes = [
    { width: 32, height: 32 },
    { width: 33, height: 32 },
    { width: 0, height: 8 },
    { width: 65, height: 1 },
  ];
  expect(sizes.map((size) => isPanelSize(size, canvas))).toEqual([true, false, false, false]);
});
