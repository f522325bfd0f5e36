/*
 * Tests the layout editor's dragging, history and sense of what is unsaved, and how the board view
 * zooms and pans. The editor is used without any page. Several tests build on the state left by
 * their earlier lines, so the order of calls within a test matters.
 */
import { autorun } from 'mobx';
import { expect, test, vi } from 'vitest';
import { blankLayout } from '../../../panel/layouts/panels';
import { BoardView } from '../../BoardView';
import { LayoutEditor } from './LayoutEditor';

const square = { width: 16, height: 16, wiring: 'ltHorizBow' } as const;

function editorOf(width = 48, height = 32) {
  // The id marks the layout as stored before, which matters for `finished` in the last test.
  const stage = { ...blankLayout, name: 'Stage', width, height, id: 3 };
  const editor = new LayoutEditor(stage);
  const places = () => editor.layout.ledPanels.map(({ topLeft: { x, y } }) => `${x},${y}`);
  return { editor, places };
}

test('a drag is one step, joins near edges and stays on the canvas', () => {
  const { editor, places } = editorOf();
  editor.add({ ...square, groupId: 0 });
  editor.add({ ...square, groupId: 1 });
  // The first panel lands in the middle, at (48 − 16) / 2 = 16 and (32 − 16) / 2 = 8. The second
  // joins its left side.
  expect(places()).toEqual(['16,8', '0,8']);
  for (const to of [
    { x: 5, y: 3 },
    { x: 14.2, y: 25.4 },
    { x: 33.4, y: 9.1 },
  ]) {
    // The third argument is how near an edge must be to attract. At 33.4, 9.1 the panel is within
    // 2 cells of the other's right edge, 32, and of its top, 8.
    editor.drag(1, to, 2);
  }
  editor.history.endDrag();
  expect(places()).toEqual(['16,8', '32,8']);
  // Without that argument nothing attracts, so row 9.1 becomes 9. Column 32 is the last at which a
  // panel of 16 fits on 48.
  editor.drag(1, { x: 33.4, y: 9.1 });
  expect(places()[1]).toBe('32,9');
  editor.history.endDrag();
  editor.history.undo();
  editor.history.undo();
  expect(places()).toEqual(['16,8', '0,8']);

  // Rounds to 0, 8, where the panel already is. A real step would have thrown away what can be
  // redone.
  editor.drag(1, { x: 0.3, y: 7.8 }, 1);
  editor.history.endDrag();
  expect(editor.history.canRedo, 'a panel that is let go where it was is no step').toBe(true);
  for (const to of [20, 3, 0]) editor.drag(1, { x: to, y: 8 });
  editor.history.endDrag();
  expect(editor.history.canRedo, 'also one that was moved about').toBe(true);
});

test('there is something to save when it shows something new', () => {
  const { editor } = editorOf();
  expect(editor.resize({ width: 50, height: 32 })).toBe(true);
  expect(editor.hasNews, 'nothing hangs there').toBe(false);
  editor.add({ ...square, groupId: 0 });
  expect(editor.hasNews).toBe(true);

  // The layout given to a new editor is what changes are measured against, so going to output 2
  // and back to 0 leaves nothing to save.
  const again = new LayoutEditor(editor.layout);
  expect(again.change(0, { groupId: 2 })).toBe(true);
  expect(again.hasNews).toBe(true);
  expect(again.change(0, { groupId: 0 })).toBe(true);
  expect(again.hasNews, 'it is as it was').toBe(false);
  // Refused, as the canvas is just 50 wide.
  expect(again.change(0, { width: 51 })).toBe(false);
  // The second argument is the draft to go on with. It differs from the stored layout, so it
  // counts as unsaved from the start.
  expect(new LayoutEditor(editorOf().editor.layout, editor.layout).hasNews, 'a draft').toBe(true);
});

test('the canvas is seen as a whole, or in part', () => {
  const view = new BoardView(() => ({ width: 64, height: 32 }));
  view.setArea({ width: 320, height: 300 });
  // At scale 1 the canvas fills the width: 320 / 64 = 5 pixels a cell, so it is 160 high and (300
  // − 160) / 2 = 70 from the top.
  expect(view.box).toEqual({ left: 0, top: 70, width: 320, height: 160 });
  view.zoomBy(-1);
  view.pan(50, 50);
  expect(view.box).toEqual({ left: 0, top: 70, width: 320, height: 160 });

  // The point 80, 150 stays where it is while distances from it double: the left edge goes from 0
  // to −80, the top from 70 to −10.
  view.zoomTo(2, { x: 80, y: 150 });
  expect(view.box).toEqual({ left: -80, top: -10, width: 640, height: 320 });
  // Sideways the pan stops at the canvas's edge; upwards there is room for the 5 pixels.
  view.pan(1000, -5);
  expect(`${view.box.left},${view.box.top}`).toBe('0,-15');

  view.zoomTo(1.26);
  view.zoomBy(1);
  expect(view.scale).toBeCloseTo(1.4);
  view.zoomTo(9);
  expect([view.scale, view.canGrow]).toEqual([4, false]);
  for (const [width, height] of [
    [512, 8],
    [8, 512],
  ] as const) {
    expect(new BoardView(() => ({ width, height })).largestScale).toBe(8);
  }
});

test('the grid is painted for another canvas, not for each movement of a panel', () => {
  const { editor } = editorOf();
  editor.add({ ...square, groupId: 0 });
  const view = new BoardView(() => editor.layout);
  view.setArea({ width: 480, height: 320 });
  const paint = vi.fn();
  // `autorun` runs once immediately, which is the one call expected after both drags. They change
  // the layout, but not the box.
  const stop = autorun(() => paint(view.box));
  editor.drag(0, { x: 3, y: 4 });
  editor.drag(0, { x: 5, y: 6 });
  expect(paint).toHaveBeenCalledTimes(1);
  editor.resize({ width: 60, height: 32 });
  expect(paint).toHaveBeenCalledTimes(2);
  stop();
});

test('a new canvas that nobody has sized ends where its panels do', () => {
  const editor = new LayoutEditor(blankLayout);
  const large = { ...square, width: 24, height: 20 };
  for (const groupId of [0, 1]) editor.add({ ...large, groupId });
  expect([editor.layout.width, editor.layout.height], 'it has grown by itself').toEqual([32, 40]);
  // Two panels of 24 × 20, one above the other, take up 24 × 40, so the spare columns are cut off.
  expect(editor.finished).toMatchObject({ width: 24, height: 40 });
  editor.history.undo();
  editor.history.undo();
  editor.add({ ...square, width: 32, groupId: 0 });
  const { width, height, ledPanels } = editor.finished;
  expect([width, height, ledPanels[0]?.topLeft]).toEqual([32, 16, { x: 0, y: 0 }]);
  editor.resize({ width: 32, height: 40 });
  // Once somebody has set the size, it is kept, and the very same object comes back.
  expect(editor.finished).toBe(editor.layout);
  // A layout with an id isn't cut either, though its panel is just 16 high.
  expect(new LayoutEditor({ ...editor.layout, height: 32, id: 3 }).finished.height).toBe(32);
});
