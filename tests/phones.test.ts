import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sceneStrip, tarnelStrip } from '../virtual/controllers/models';
import { addFirst, leaveLight } from './addingLights';
import { openApp } from './openApp';
import { slider } from './openLight';
import { openPageOf } from './openPageOf';
import { touchable } from './touchable';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).and(touchable(page)).first();

test('two phones control one light, and each sees what the other does', async () => {
  const shelf = tarnelStrip({ name: 'Shelf' });
  const app = await openApp({ lights: () => [shelf] });
  const { page: anna, home, stopHost, startHost } = app;
  await home.lan.plugIn(shelf);
  await openPageOf(anna, shelf);
  const ben = await app.openOtherPhone();
  await addFirst(ben, /^Shelf/);

  const [ofAnna, ofBen] = [slider(anna, 'Brightness'), slider(ben, 'Brightness')];
  await ofBen.waitFor();
  const level = async (of: typeof ofBen) => Number(await of.inputValue()).toFixed(2);
  for (const [from, to] of [
    [ofAnna, ofBen],
    [ofBen, ofAnna],
  ] as const) {
    await from.press('PageDown');
    const set = await level(from);
    await expect.poll(() => level(to)).toBe(set);
  }

  // A tab that is killed in the middle of a drag.
  await ofAnna.focus();
  for (let step = 0; step < 5; step += 1) await anna.keyboard.press('ArrowDown');
  await anna.close();
  const before = await level(ofBen);
  await ofBen.press('PageDown');
  await expect.poll(() => level(ofBen)).not.toBe(before);

  const later = await app.openSecondPage();
  await later
    .getByRole('button', { name: /^Shelf/ })
    .first()
    .waitFor();
  await stopHost();
  await startHost();
  await ofBen.waitFor();
  await button(later, /^Shelf/).waitFor();
  expect(await later.getByText('Corvalo was opened').isVisible()).toBe(false);
});

test('who wants a light that another phone has by radio reads so, and then gets it', async () => {
  const bed = sceneStrip({ name: 'Bed' });
  const { page: anna, home, openOtherPhone } = await openApp({ lights: () => [bed] });
  home.radio.place(bed);
  await openPageOf(anna, bed);
  const ben = await openOtherPhone();
  await addFirst(ben, /^Bed/);
  const notice = ben.getByRole('alertdialog', { name: 'Bed is in use' });
  await notice.getByText('Linux').waitFor();
  await leaveLight(anna, 'Bed');
  await ben.getByRole('heading', { name: 'Bed', level: 1 }).waitFor();
});
