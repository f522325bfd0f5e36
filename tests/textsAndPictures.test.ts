/*
 * Drives the app's pages with virtual lights behind them and holds the colors on the panel against
 * those on the page. The first test runs once for a node and once for a matrix: a text and then an
 * image are made, compared, kept and opened again, each part going on from where the last one
 * ended. The second needs only a matrix, and tells two materials apart by their colors.
 */
import { expect, test } from 'vitest';
import { quilletNode, voskerMatrix } from '../virtual/controllers/models';
import { giveFile } from './giveFile';
import { choose, openLight, openTab, press } from './openLight';
import { asDots, panel, shownByMatrix, shownByNode, shownOn } from './panelLights';
import { says } from './says';
import { touchable } from './touchable';
import { goTo, layOutPanel } from './ways';

/**
 * Only the node's row has these steps. The last one is a function, handed on uncalled among the
 * names to press.
 */
const newLayout = ['Add a layout', 'Regular', layOutPanel] as const;

/**
 * Two units wide and one high: the red square fills the left half, from 0 to 1, and nothing is
 * drawn on the right.
 */
const drawing = Buffer.from(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 1"><path fill="#f00" d="M0 0h1v1H0z"/></svg>',
);

test.each([
  [
    'a node',
    () => quilletNode({ name: 'Wall' }),
    'Scenes',
    shownByNode,
    ['Create Scene', ...newLayout],
  ],
  [
    'a matrix',
    () => voskerMatrix({ name: 'Wall', ...panel }),
    'Creative',
    shownByMatrix,
    ['All effects'],
  ],
] as const)(
  'words and photos are on the panel of %s as on the page, and there again later',
  async (_, makeLight, tab, shownBy, way) => {
    const app = await openLight(makeLight(), 'lan', tab);
    const { page, light } = app;
    await openTab(page, tab);
    // Asks again until panel and page agree, dot by dot in the same order. Some color on the page
    // must have a part above 100, or two dark pictures would pass as the same.
    const isSame = (name: string) =>
      expect
        .poll(async () => {
          const shown = await shownOn(page, name);
          const isLit = shown.some((color) => Math.max(...color) > 100);
          return isLit && String(asDots(shownBy(light))) === String(shown);
        })
        .toBe(true);

    await goTo(['/scene_template', ...way, /^Text/], app);
    const field = page.getByRole('textbox').and(touchable(page));
    await field.click();
    await page.keyboard.type('A b');
    await choose(page, 'Motion');
    await choose(page, 'Fixed');
    await isSame('Text');
    // Two steps back must take no more than the "b" from "A b". One Redo brings it back, and that
    // is what the text holds when it is opened again.
    await press(page, 'Undo');
    await press(page, 'Undo');
    expect(await field.inputValue()).toBe('A ');
    await press(page, 'Redo');
    await press(page, 'Back');
    await press(page, 'OK');
    await goTo(['/scene_template', /^Text/], app);
    expect(await field.inputValue()).toBe('A b');

    await goTo(['/scene_template', 'Back', /^Image/], app);
    // These bytes are no picture, though name and type promise one. The page must say so and still
    // take the drawing that follows.
    await says(page, 'Unable to parse the media file.', () =>
      giveFile(page, /^Insert a picture/, ['a.jpg', 'image/jpeg', Buffer.from('nothing')]),
    );
    await giveFile(page, /^Insert a picture/, ['a.svg', 'image/svg+xml', drawing]);
    await press(page, 'Done');
    await choose(page, 'None');
    await isSame('Image');
    await press(page, 'Save');
    // A locator is looked up anew at each use, so `field` is now the text box for the name under
    // which the image is found below.
    await field.fill('Half red');
    await press(page, 'OK');
    await press(page, 'Back');
    await goTo(['/scene_template', /^Half red/], app);
    await isSame('Half red');
    await press(page, 'Remove picture 1');
    await press(page, 'Delete');
    await page.getByRole('button', { name: 'Insert a picture' }).waitFor();
    await press(page, 'Back');
    await press(page, 'OK');
  },
);

test('a material is on the panel when it is tapped, and the next one when the page is turned', async () => {
  const wall = voskerMatrix({ name: 'Wall', ...panel });
  const { page, light } = await openLight(wall, 'lan', 'Creative');
  await openTab(page, 'Creative');
  await press(page, 'Heart');
  // Looks for one dot with strong red and at least so much green: [255, 60, 0] counts for 0 but
  // not for 180, [255, 200, 0] for both. So the first material must be red without much green, and
  // the next one must bring some.
  const has = (least: number) =>
    shownByMatrix(light).some(([red = 0, green = 0]) => red > 200 && green >= least);
  await expect.poll(() => has(0) && !has(180)).toBe(true);
  await press(page, 'Next');
  await page.getByRole('heading', { name: 'Flames' }).waitFor();
  await expect.poll(() => has(180)).toBe(true);
  // What the panel has kept isn't the last that it shows.
  await says(page, 'Successfully added', () => press(page, 'Add to favorites'));
  // Counted only now, so that previews sent up to here can't pass for the one that Next brings.
  const shownBefore = light.receivedOf('previewRecScene').length;
  await press(page, 'Next');
  await expect.poll(() => light.receivedOf('previewRecScene').length).toBeGreaterThan(shownBefore);
});
