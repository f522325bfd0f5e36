import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { testGif } from '../app/panel/media/gifFixture';
import { quilletNode, voskerMatrix } from '../virtual/controllers/models';
import { choose, openLight, openTab, press } from './openLight';
import { asDots, panel, shownByMatrix, shownByNode, shownOn } from './panelLights';
import { recordVideo } from './recordVideo';
import { touchable } from './touchable';
import { goTo, layOutPanel } from './ways';

const newLayout = ['Add a layout', 'Regular', layOutPanel] as const;

const drawing = Buffer.from(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 1"><path fill="#f00" d="M0 0h1v1H0z"/></svg>',
);
const gif = testGif(
  [2, 1],
  [0, 0xff0000, 0x00ff00],
  [
    { place: [0, 0, 2, 1], values: [1, 2] },
    { place: [0, 0, 2, 1], values: [2, 1] },
  ],
);

async function give(page: Page, button: RegExp, mimeType: string, buffer: Buffer): Promise<void> {
  const asked = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button }).and(touchable(page)).first().click();
  await (await asked).setFiles({ name: 'holiday-in-the-mountains.gif', mimeType, buffer });
}

test.each([
  ['a node', quilletNode({ name: 'Wall' }), 'Scenes', shownByNode, ['Create Scene', ...newLayout]],
  [
    'a matrix',
    voskerMatrix({ name: 'Wall', ...panel }),
    'Creative',
    shownByMatrix,
    ['All effects'],
  ],
] as const)(
  'words, photos, GIFs and videos are on the panel of %s as on the page, and there again later',
  async (_, own, tab, shownBy, way) => {
    const app = await openLight(own, 'lan', tab);
    const { page, light } = app;
    await openTab(page, tab);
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
    await press(page, 'Undo');
    await press(page, 'Undo');
    expect(await field.inputValue()).toBe('A ');
    await press(page, 'Redo');
    await press(page, 'Back');
    await press(page, 'OK');
    await goTo(['/scene_template', /^Text/], app);
    expect(await field.inputValue()).toBe('A b');

    await goTo(['/scene_template', 'Back', /^Image/], app);
    await give(page, /^Insert a picture/, 'image/jpeg', Buffer.from('nothing'));
    await page.getByText('Unable to parse the media file.').waitFor();
    await give(page, /^Insert a picture/, 'image/svg+xml', drawing);
    await press(page, 'Done');
    await choose(page, 'None');
    await isSame('Image');
    await press(page, 'Save');
    await field.fill('Half red');
    await press(page, 'OK');
    await goTo(['/scene_template', /^Half red/], app);
    await isSame('Half red');
    await press(page, 'Remove picture 1');
    await press(page, 'Delete');
    await page.getByRole('button', { name: 'Insert a picture' }).waitFor();
    await press(page, 'Back');
    await press(page, 'OK');

    await goTo(['/scene_template', /^GIF/], app);
    await give(page, /gif file/, 'image/gif', Buffer.from(gif));
    await page.getByText('holiday-in....ntains.gif').waitFor();
    await page.getByText('2 frames').waitFor();
    await expect.poll(() => String(shownBy(light).at(0))).toMatch(/^0,255,0|255,0,0$/);
    await press(page, 'Back');
    await press(page, 'OK');

    await goTo(['/scene_template', /^Video/], app);
    await give(page, /video file/, 'video/webm', Buffer.from(await recordVideo(page)));
    const isShown = async () => {
      await page
        .getByText(/^\d+ frames$/)
        .and(touchable(page))
        .waitFor();
      // Its left half stays red.
      await expect.poll(() => (shownBy(light)[0]?.[0] ?? 0) > 200).toBe(true);
    };
    await isShown();
    await press(page, 'Save');
    await field.fill('Clip');
    await press(page, 'OK');
    await goTo(['/scene_template', /^Clip/], app);
    await isShown();
    await press(page, tab === 'Scenes' ? 'REC' : 'Add to favorites');
    if (tab === 'Scenes') {
      await field.fill('Clip');
      await press(page, 'Record');
    }
    await expect.poll(() => light.memory.scenes.length).toBe(1);
  },
);

test('a material is on the panel when it is tapped, and the next one when the page is turned', async () => {
  const wall = voskerMatrix({ name: 'Wall', ...panel });
  const { page, light } = await openLight(wall, 'lan', 'Creative');
  await openTab(page, 'Creative');
  await press(page, 'Heart');
  const has = (least: number) =>
    shownByMatrix(light).some(([red = 0, green = 0]) => red > 200 && green >= least);
  await expect.poll(() => has(0) && !has(180)).toBe(true);
  await press(page, 'Next');
  await page.getByRole('heading', { name: 'Flames' }).waitFor();
  await expect.poll(() => has(180)).toBe(true);
  // What the panel has kept isn't the last that it shows.
  await press(page, 'Add to favorites');
  await page.getByText('Successfully added').first().waitFor();
  const shownBefore = light.receivedOf('previewRecScene').length;
  await press(page, 'Next');
  await expect.poll(() => light.receivedOf('previewRecScene').length).toBeGreaterThan(shownBefore);
});
