/*
 * Draws on the board with real touch events and compares three things: the canvas on the page, the
 * bytes that a virtual light received, and what is there after reopening or reloading. Both sides
 * are brought to one form, a list of color strings in the order of the cells, so that they can be
 * compared directly. Nodes and matrices need different readers for that, as their bytes are
 * ordered differently. Drawing and sending take time, so checks poll, and a reload that depends on
 * a draft waits until the draft is on disk.
 */
import { readFileSync } from 'node:fs';
import { readdir } from 'node:fs/promises';
import type { CDPSession, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { portCellMap } from '../app/panel/layouts/cells';
import { singlePanelLayout } from '../app/panel/layouts/LayoutDiagram';
import { testGif } from '../app/panel/media/gifFixture';
import { quilletNode, voskerMatrix } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { giveFile } from './giveFile';
import type { OpenedApp } from './openApp';
import { openLight, openTab, press } from './openLight';
import { asDot } from './panelLights';
import { says } from './says';
import { touchable } from './touchable';
import { goTo, layOutPanel } from './ways';

const panel = { width: 32, height: 16 };
/** Each LED on the wire, by its cell. */
const cells = portCellMap(singlePanelLayout(panel, 'ltHorizBow')).get(0) ?? [];
/** What a dark light still shows of itself on the screen. */
const UNLIT = 34;

type Place = readonly [x: number, y: number];

/**
 * Where the document holds several boards, the last one counts.
 */
const board = (page: Page) => page.getByRole('application').last();

/** One finger, or several, that go through places; all are shares of the board. */
async function swipe(page: Page, finger: CDPSession, ...ways: readonly Place[][]): Promise<void> {
  const box = await board(page).boundingBox();
  if (!box) throw new Error('There is nothing to draw on');
  // Gives one touch point for each finger at this step. The index of the way is the finger's id,
  // which must stay the same through the gesture. Each way needs as many places as the first,
  // whose length sets the number of steps.
  const at = (step: number) =>
    ways.map((way, id) => {
      const [x, y] = way[step] as Place;
      return { id, x: box.x + x * box.width, y: box.y + y * box.height };
    });
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: object[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: touchPoints as never });
  await send('touchStart', at(0));
  for (let step = 1; step < (ways[0]?.length ?? 0); step += 1) await send('touchMove', at(step));
  // The protocol wants an empty list at the end: it means that all fingers are lifted.
  await send('touchEnd', []);
}

/** What the page shows, cell by cell: "255,34,34" is red. */
const seen = (page: Page) =>
  page
    .locator(`canvas[width="${panel.width}"][height="${panel.height}"]`)
    .last()
    .evaluate((canvas: HTMLCanvasElement) => {
      const { width, height } = canvas;
      const data = canvas.getContext('2d')?.getImageData(0, 0, width, height).data ?? [];
      // The canvas has one pixel for each cell and four bytes for each pixel. Cell 33, the second
      // in the second row, is at bytes 132 to 134; its alpha at 135 is left out.
      return Array.from({ length: width * height }, (_, cell) =>
        Array.from(data.slice(cell * 4, cell * 4 + 3)).join(),
      );
    });

const asSeen = (color: Uint8Array) => asDot([...color]).join();

/** What hangs on the first output of a node, in the same way. */
function litByNode({ memory }: VirtualController): string[] {
  // Colors come in the order of the wire. LED 5 has bytes 15 to 17, and its color goes to the cell
  // where that LED hangs, so the list is not filled from start to end.
  const bytes = memory.outputs.get(0) ?? new Uint8Array();
  const colors: string[] = [];
  cells.forEach((cell, led) => {
    colors[cell] = asSeen(bytes.subarray(led * 3, led * 3 + 3));
  });
  return colors;
}

/** A matrix gets a whole effect, which ends with the frame. */
function litByMatrix({ memory }: VirtualController): string[] {
  // With 512 cells, the frame is the last 1536 bytes. It is already in the order of the cells, so
  // the map of the wire only serves to count them here.
  const frame = (memory.previewed ?? new Uint8Array()).slice(-3 * cells.length);
  return cells.map((_, cell) => asSeen(frame.subarray(cell * 3, cell * 3 + 3)));
}

const isLit = (color: string) => color !== `${UNLIT},${UNLIT},${UNLIT}`;

/** A busy machine may draw what the page shows after it was asked for it. */
const isShownBy = (page: Page, lit: () => string[]) =>
  expect
    .poll(async () => [lit(), await seen(page)])
    .toSatisfy(([one, other]) => String(one) === String(other));

/**
 * A node needs a layout before there is anything to draw on, so its way to the board is longer
 * than that of a matrix.
 */
const toNewOne = [
  'Create Scene',
  'Add a layout',
  'Regular',
  layOutPanel,
  /^Graffiti/,
  'Graffiti Animation',
];

// The lights are made by functions, so that each run starts with a new one. The last two columns
// are the ways to an empty board and to a saved drawing; the node's saved drawing needs no step in
// between.
test.each([
  ['a node', () => quilletNode({ name: 'Wall' }), 'Scenes', litByNode, toNewOne, []],
  [
    'a matrix',
    () => voskerMatrix({ name: 'Wall', ...panel }),
    'Creative',
    litByMatrix,
    ['Graffiti'],
    ['All effects'],
  ],
] as const)(
  'a drawing is on the panel of %s while it is made, and the same when it is opened again',
  async (_, makeLight, tab, lit, toNew, toRecent) => {
    const app = await openLight(makeLight(), 'lan', tab);
    await openTab(app.page, tab);
    const { page, light } = app;
    // Touches are sent through the browser's own protocol, as a swipe needs several moves and, for
    // zooming, two fingers at once.
    const finger = await page.context().newCDPSession(page);
    const showsIt = () => isShownBy(page, () => lit(light));
    const litCount = async () => (await seen(page)).filter(isLit).length;

    await goTo(['/scene_template', ...toNew], app);
    await board(page).waitFor();
    const keep = tab === 'Scenes' ? 'REC' : 'Add to favorites';
    await says(page, 'Canvas is empty!', () => press(page, keep));
    // A refused recording must not reach the light: no preview was sent, and its mode is
    // unchanged.
    expect([light.receivedOf('previewRecScene'), light.config.operationMode]).toEqual([
      [],
      'regular',
    ]);

    // A fast finger is seen in a few places only, and leaves no gaps.
    await swipe(page, finger, [
      [0.02, 0.5],
      [0.98, 0.5],
    ]);
    // On 32 columns, 0.02 falls into column 0 and 0.98 into column 31, so the line fills exactly
    // one row.
    await expect.poll(litCount).toBe(panel.width);
    await showsIt();
    const rainbow = page.getByRole('group', { name: 'Brush color' }).getByRole('button').nth(7);
    await rainbow.click();
    await swipe(page, finger, [
      [0.3, 0.25],
      [0.5, 0.7],
      [0.7, 0.3],
    ]);
    await expect.poll(litCount).toBeGreaterThan(panel.width);
    await showsIt();
    // From here on, this is the picture that zooming, Redo and reopening must give back.
    const drawn = await seen(page);

    // Two fingers zoom, and draw nothing.
    await swipe(
      page,
      finger,
      [
        [0.45, 0.5],
        [0.3, 0.5],
        [0.2, 0.5],
      ],
      [
        [0.55, 0.5],
        [0.7, 0.5],
        [0.8, 0.5],
      ],
    );
    await expect.poll(() => seen(page)).toEqual(drawn);
    await press(page, 'Undo');
    // One Undo takes back the whole second swipe and leaves the 32 cells of the first. Had zooming
    // become a step of its own, the second swipe would still be there.
    await expect.poll(litCount).toBe(panel.width);
    await press(page, 'Redo');
    await expect.poll(() => seen(page)).toEqual(drawn);

    await press(page, 'Save');
    await page.getByRole('textbox').fill('Lines');
    await says(page, 'Saved in "Recent effects"', () => press(page, 'OK'));
    // It stays on the panel until somebody leaves.
    await showsIt();
    await press(page, 'Back');
    await goTo(['/scene_template', ...toRecent, /^Lines/], app);
    await board(page).waitFor();
    await expect.poll(() => seen(page)).toEqual(drawn);
    await showsIt();

    // Keys draw a line as long as the space bar is held.
    await board(page).focus();
    await page.keyboard.down('Space');
    for (let step = 0; step < 3; step += 1) await page.keyboard.press('ArrowUp');
    await page.keyboard.up('Space');
    await expect.poll(() => seen(page)).not.toEqual(drawn);
    await showsIt();
  },
);

/**
 * Drawing and erasing share this line, so the eraser passes over just the cells that a drawing
 * would have lit.
 */
const acrossMiddle: Place[] = [
  [0.02, 0.5],
  [0.98, 0.5],
];

/** One red frame and one blue one. */
const flag = testGif(
  [2, 1],
  [0xff0000, 0x0000ff],
  [0, 1].map((color) => ({ place: [0, 0, 2, 1], values: [color, color] })),
);

test('drawings that follow each other are drawn, inserted, put in order and kept by a matrix', async () => {
  const app = await openLight(voskerMatrix({ name: 'Wall', ...panel }), 'lan', 'Creative');
  const { page, light } = app;
  const finger = await page.context().newCDPSession(page);
  // The exact name keeps Frame 1 from also matching Frame 10.
  const frame = (number: number) =>
    page.getByRole('button', { name: `Frame ${number}`, exact: true }).and(touchable(page));
  await openTab(page, 'Creative');
  await goTo(['/scene_template', 'Animation'], app);

  await press(page, 'Add a frame');
  await board(page).waitFor();
  await swipe(page, finger, acrossMiddle);
  await isShownBy(page, () => litByMatrix(light));
  await press(page, 'Done');
  await frame(1).waitFor();
  // There is only one frame so far, too few to be kept.
  await says(page, 'At least 2 and up to 60 frames.', () => press(page, 'Add to favorites'));

  // Waiting starts before the press, and is awaited after it; otherwise the event could come
  // before anybody listens.
  const file = page.waitForEvent('filechooser');
  await press(page, 'GIF/Image');
  await (await file).setFiles({
    name: 'flag.gif',
    // Not every phone tells what a file is.
    mimeType: 'application/octet-stream',
    buffer: Buffer.from(flag),
  });
  await frame(3).waitFor();
  // The drawing moves one place to the right, behind the red frame of the GIF. The order is now
  // red, drawing, blue, and Frame 1 is the red one.
  await frame(1).press('Shift+ArrowRight');

  // What is discarded leaves no trace.
  await frame(1).click();
  await board(page).waitFor();
  await press(page, 'Eraser');
  await swipe(page, finger, acrossMiddle);
  await press(page, 'Back');
  await press(page, 'Discard');

  // The phone has it, too: nobody is asked about it on leaving, and it can be changed again.
  await says(page, 'Successfully added', () => press(page, 'Add to favorites'));
  await expect.poll(() => light.memory.scenes.length).toBe(1);
  const kept = light.memory.scenes[0]?.data ?? new Uint8Array();
  const frameLength = 3 * cells.length;
  // The frames are the last thing in the data, so they are counted from its end. Of each, two
  // cells are read: the first one, and the one half a frame later. That is 768 bytes or 256 cells
  // on, the start of row 8, through which the line was drawn.
  const firstColors = [3, 2, 1].map((fromEnd) => {
    const start = kept.length - fromEnd * frameLength;
    const middle = start + frameLength / 2;
    return [start, middle].map((at) => Array.from(kept.subarray(at, at + 3)).join());
  });
  // The drawing is dark in its corner and red in the middle row. The red frame is red in both
  // places, which shows that the discarded erasing did not stay.
  expect(firstColors).toEqual([
    ['255,0,0', '255,0,0'],
    ['0,0,0', '255,0,0'],
    ['0,0,255', '0,0,255'],
  ]);

  await press(page, 'Back');
  await goTo(['/scene_template', 'All effects', 'Animation'], app);
  await frame(3).waitFor();
});

test('an effect lights the LEDs of a drawing in its true size, however far apart they hang', async () => {
  const { page, light } = await openLight(quilletNode({ name: 'Sign' }), 'lan', 'Scenes');
  await press(page, 'Create Scene');
  await press(page, 'Add a layout');
  await press(page, 'DXF');
  const sign = new URL('../app/panel/layouts/dxf/drawings/trueSize.dxf', import.meta.url);
  await giveFile(page, 'OK', ['sign.dxf', 'image/vnd.dxf', readFileSync(sign)]);
  await press(page, 'Save');
  await page.getByRole('textbox').fill('Sign');
  await press(page, 'OK');
  await page
    .getByRole('button', { name: /^Animation/ })
    .and(touchable(page))
    .click();
  await press(page, 'Knight Rider');
  // Before anything has come for output 3, this is undefined, which the poll takes as not yet lit.
  const isAnyLit = () => light.memory.outputs.get(3)?.some((level) => level > 0);
  await expect.poll(isAnyLit).toBe(true);
});

/** From side to side. Gives what is seen then. */
async function drawLine(page: Page): Promise<string[]> {
  const finger = await page.context().newCDPSession(page);
  await swipe(page, finger, [
    [0.02, 0.5],
    [0.98, 0.5],
  ]);
  // The board must be empty before, as the count includes whatever else is lit. Waiting for the
  // full row keeps a half drawn line from being returned.
  await expect.poll(async () => (await seen(page)).filter(isLit).length).toBe(panel.width);
  return seen(page);
}

/** A draft is written a moment after the change. */
async function draftIn({ dataFolder }: OpenedApp): Promise<void> {
  const files = () => readdir(dataFolder, { recursive: true });
  // The dot in the pattern stands for the separator of folders, which is not the same on every
  // system.
  await expect.poll(files).toContainEqual(expect.stringMatching(/drafts.[\w-]+$/));
}

test.each([
  ['a node', () => quilletNode({ name: 'Wall' }), 'Scenes', toNewOne],
  ['a matrix', () => voskerMatrix({ name: 'Wall', ...panel }), 'Creative', ['Graffiti']],
] as const)(
  'who draws for %s goes on right there when the app is loaded anew',
  async (_, makeLight, tab, toNew) => {
    const app = await openLight(makeLight(), 'lan', tab);
    await openTab(app.page, tab);
    const { page } = app;
    await goTo(['/scene_template', ...toNew], app);
    await board(page).waitFor();
    const drawn = await drawLine(page);
    await draftIn(app);
    // The second round shows that restoring a draft does not use it up.
    for (let time = 0; time < 2; time += 1) {
      await app.reload();
      await board(page).waitFor();
      await expect.poll(() => seen(page)).toEqual(drawn);
    }
    await press(page, 'Back');
    await press(page, 'OK');
    // Leaving has to be finished before the reload. After it, the list of lights appears instead
    // of the board, so the draft is not opened again.
    await page.locator('[data-path="/scene_template"]').waitFor({ state: 'detached' });
    await app.reload();
    await page.getByRole('button', { name: 'Wall: power' }).waitFor();
  },
);

test('what is drawn while the app gets a new version is there afterwards', async () => {
  const app = await openLight(voskerMatrix({ name: 'Wall', ...panel }), 'lan', 'Creative');
  const { page } = app;
  await openTab(page, 'Creative');
  await goTo(['/scene_template', 'Graffiti'], app);
  await board(page).waitFor();
  await app.stopHost();
  const drawn = await drawLine(page);
  // The mark lives in the window and is gone once a new document is loaded, which is how the test
  // notices the reload. Without void, the window itself would be the result to send back.
  await page.evaluate(() => void Object.assign(window, { isOld: true }));
  await app.startHost('newer');
  await page.waitForFunction(() => !('isOld' in window));
  await board(page).waitFor();
  await expect.poll(() => seen(page)).toEqual(drawn);
});

test('who lays out panels goes on right there when the app is loaded anew, and draws on them', async () => {
  const app = await openLight(quilletNode({ name: 'Wall' }), 'lan', 'Scenes');
  const { page } = app;
  await goTo(['/layout_diagram_editor', 'Create Scene', 'Add a layout', 'Regular'], app);
  // Matches only while the button can be pressed, so waiting for it means waiting for a layout
  // that can be saved.
  const isSaved = page.getByRole('button', { name: 'Save', exact: true, disabled: false });
  await press(page, 'Add LED panel');
  await press(page, 'Next');
  for (const side of ['Width', 'Height']) {
    await page.getByLabel(side, { exact: true }).and(touchable(page)).fill('16');
  }
  await press(page, 'Next');
  await page.getByRole('radio').first().press('Space');
  await press(page, 'Done');
  await isSaved.waitFor();
  await draftIn(app);
  await app.reload();
  // Nothing was entered since the reload, so the button can only be enabled by the restored
  // layout.
  await isSaved.waitFor();
  await press(page, 'Save');
  await page.getByRole('textbox').fill('Sign');
  await press(page, 'OK');
  // The page from which it was opened takes it, as without a reload.
  await page.getByText('Sign').and(touchable(page)).waitFor();
  await goTo(['/scene_template', /^Text/], app);
});
