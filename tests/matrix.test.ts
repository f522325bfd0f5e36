/*
 * Takes a virtual LED matrix through its pages: effects and colors, the size of its panel,
 * drawings over Bluetooth, and password and reset. What the app does is checked at the matrix, by
 * the commands it received, its `config` and its `memory`. Whether it is reached by Wi-Fi or by
 * Bluetooth decides what a page can do, so some tests bring it into radio reach halfway. Each test
 * has its own app and matrix, while the steps within a test depend on their order.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { voskerMatrix } from '../virtual/controllers/models';
import { openApp } from './openApp';
import { openLight, openTab, press, slider } from './openLight';
import { panel } from './panelLights';
import { says } from './says';
import { touchable } from './touchable';
import { goTo } from './ways';

/**
 * Without `exact`, a string fits any button that has it somewhere in its name, so several can
 * match and the first is taken.
 */
const tile = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).and(touchable(page)).first();

async function fillSize(page: Page, width: number, height: number): Promise<void> {
  await page.getByLabel('Width', { exact: true }).fill(String(width));
  await page.getByLabel('Height', { exact: true }).fill(String(height));
}

test('a matrix is set on its page, with its colors, its music and its favorites', async () => {
  const { page, gets } = await openLight(voskerMatrix({ name: 'Study wall' }));
  await tile(page, 'Diamond Fade').click();
  await gets(['setLfxMode', 3, 14]);
  await press(page, 'Direction: Inward');
  await page.getByRole('menuitem', { name: 'Outward' }).click();
  // Outward is sent as 2 and, for the next effect, inward as 3.
  await gets(['setLfxDir', 2]);
  await tile(page, 'Horiz Fade').click();
  await gets(['setLfxMode', 3, 12]);
  await press(page, 'Direction: Outward');
  await page.getByRole('menuitem', { name: 'Inward' }).click();
  await gets(['setLfxDir', 3]);
  await press(page, 'Color');
  await page.getByRole('button', { name: /^1, / }).click();
  // The 4 is the number of colors, and each follows as its place and its red, green and blue: red
  // at 0, yellow at 85, green at 170 and cyan at 255. The places lie 255 / 3 = 85 apart.
  await gets([
    'setLfxGradient',
    0,
    0,
    255,
    4,
    ...[0, 255, 0, 0],
    ...[85, 255, 255, 0],
    170,
    0,
    255,
    0,
    255,
    0,
    255,
    255,
  ]);
  await press(page, 'Reset colors');
  // Now the number of colors is 0, and none follow.
  await gets(['setLfxGradient', 0, 0, 0, 0]);
  await page.keyboard.press('Escape');
  await press(page, 'Mark as a favorite effect');
  // The 3 and 12 are the pair that chose Horiz Fade above.
  await gets(['favoriteLfx', 1, 3, 12]);
  await openTab(page, 'Music');
  await gets(['setLfxMode', 5, 1]);
  await slider(page, 'Sensitivity').press('ArrowDown');
  await gets(['setSensitivity', 15]);
  await press(page, 'Loop all effects');
  await gets(['setLfxLoopMode', 2, 10]);
  await openTab(page, 'Favorites');
  await page.getByRole('listitem').getByRole('button').and(touchable(page)).first().click();
  // A favorite is played by a pair of its own, 16 and 1, and not by the 3 and 12 of the effect
  // behind it.
  await gets(['setLfxMode', 16, 1]);
});

test('a matrix out of its box is told its panel first; another size costs its favorites', async () => {
  const matrix = voskerMatrix({ name: 'Study wall', width: 0, height: 0 });
  // Put into the matrix directly, before the app has seen it, so that the change of size further
  // down has a favorite to take away.
  matrix.config.ports.get(1)?.favLfxModeIds.push({
    favId: 1,
    lfxMode: { modeType: 'regular', modeId: 3 },
  });
  const { page, home } = await openApp({ lights: () => [matrix] });
  await home.lan.plugIn(matrix);
  await page.getByRole('button', { name: 'Study wall: power' }).waitFor();
  await page.getByRole('list').getByRole('button', { name: 'Study wall' }).first().click();
  const panel = () => matrix.config.ledPanelLayout?.panel;
  await fillSize(page, 32, 33);
  // The height of 33 is refused on the page already: Done can't be pressed, so nothing reaches the
  // matrix.
  expect(await page.getByRole('button', { name: 'Done', exact: true }).isDisabled()).toBe(true);
  await fillSize(page, 32, 8);
  await press(page, 'Done');
  await tile(page, 'Soap').waitFor();
  expect(panel()).toEqual({ width: 32, height: 8, wiring: 'lbHorizBow' });

  await press(page, 'Settings');
  await tile(page, /^LED Panel Layout.*32 x 8/).click();
  await fillSize(page, 16, 16);
  // It keeps what it has, and the page stays.
  matrix.refuses.set('setLedPanelLayout', 64);
  await press(page, 'Save');
  // A locator is looked up anew for each click, so this one serves both times that the question
  // comes up.
  const sure = page.getByRole('alertdialog').getByRole('button', { name: 'OK' });
  await says(page, 'didn’t get your last change', () => sure.click());
  expect(panel()).toMatchObject({ width: 32, height: 8 });
  // A size that the matrix refused must not cost its favorites, so the list may be emptied only
  // after the panel has been accepted.
  expect(matrix.receivedOf('updateFavoriteLfxList')).toEqual([]);
  matrix.refuses.clear();
  await press(page, 'Save');
  await sure.click();
  await tile(page, /^LED Panel Layout.*16 x 16/).waitFor();
  await expect.poll(() => matrix.config.ports.get(1)?.favLfxModeIds).toEqual([]);
});

test('over Bluetooth alone, a matrix shows drawings, and says what music lacks', async () => {
  const wall = voskerMatrix({ name: 'Wall', ...panel });
  const app = await openLight(wall, 'radio', 'Creative');
  const { page } = app;
  await openTab(page, 'Creative');
  await goTo(['/scene_template', 'All effects', /^Text/], app);
  // Choosing a text is enough to have it previewed on the panel. Before that there may be no
  // preview at all, which counts as length 0.
  await expect.poll(() => wall.memory.previewed?.length ?? 0).toBeGreaterThan(0);
  await press(page, 'Back');
  await goTo(['/scene_template', /^Music/, /^Spectrum/], app);
  await says(page, 'Connect it to the Wi-Fi first', () => press(page, 'Show on the panel'));
  // The failed attempt must not leave the matrix in another mode of operation.
  expect(wall.config.operationMode).toBe('regular');
});

test('a matrix in the Wi-Fi gets a password and is reset over Bluetooth, by itself', async () => {
  const { page, light, home } = await openLight(voskerMatrix({ name: 'Study wall' }));
  const lastOver = () => light.received.at(-1)?.over;
  await press(page, 'Settings');
  await page.getByText('Model: VOSKER').waitFor();
  // The matrix is not in radio reach yet, so the row answers with a sentence instead of opening.
  await says(page, 'over Bluetooth', () => tile(page, /^Device password/).click());
  home.radio.place(light);
  await tile(page, /^Device password/).click();
  await tile(page, 'Turn on password').click();
  for (const field of ['Enter new password', 'Enter new password again']) {
    await page.getByLabel(field, { exact: true }).fill('1234');
  }
  // No button is pressed for this: the same four digits in both fields are enough.
  await expect.poll(() => light.memory.password).toBe('1234');
  await tile(page, 'Reset device').waitFor();
  await press(page, 'Back');
  // Off the settings page, the app goes back to the Wi-Fi without being told.
  await expect.poll(lastOver).toBe('lan');

  await tile(page, /^Device password/).click();
  // With a password set, the row asks for it before it shows what lies behind.
  await page.getByLabel('Enter password').fill('1234');
  await tile(page, 'Reset device').click();
  await page.getByRole('timer').waitFor();
  await press(page, 'Reset device');
  await expect.poll(() => light.receivedOf('getVerificationCode').length).toBe(1);
  // The press answers the request for a code, so the matrix must have received that request first.
  light.pressButton();
  await page.getByRole('heading', { name: /^Disconnect the device/ }).waitFor();
  light.restart(() => undefined);
  await press(page, 'Device already restarted');
  await expect.poll(() => light.memory.password).toBe('');
  await page.getByRole('heading', { name: 'Study wall' }).waitFor({ state: 'detached' });
});
