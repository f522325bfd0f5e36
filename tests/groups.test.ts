/*
 * Walks one group through its life in the app, with three virtual strips as the measure of what
 * commands really reach. Room starts with Shelf and Desk, then swaps Shelf for Window, and is
 * deleted at the end. The strip outside the group must stay untouched at each stage.
 */
import { expect, test } from 'vitest';
import { tarnelStrip } from '../virtual/controllers/models';
import { makeGroup, row } from './makeGroup';
import { openApp } from './openApp';
import { press, slider } from './openLight';

test('a group is made in three steps, opened like a light, and changed', async () => {
  const strips = ['Shelf', 'Desk', 'Window'].map((name) => tarnelStrip({ name }));
  const { page, reload } = await openApp({
    lights: async ({ lan }) => {
      for (const strip of strips) await lan.plugIn(strip);
      return strips;
    },
  });
  // Whoever leaves the menu by keyboard goes on from where it opened.
  await press(page, 'Add');
  await page.getByRole('menu').press('Escape');
  await page
    .locator('button:focus')
    .and(page.getByLabel('Add', { exact: true }))
    .waitFor();
  await makeGroup(page, 'Room', ['Shelf', 'Desk']);
  await page.getByRole('button', { name: 'Room: power', pressed: true }).waitFor();
  await page.getByRole('button', { name: 'Room WEMBREL 2 of 2 connected' }).waitFor();
  await row(page, 'Room').click();
  await slider(page, 'Effect').press('ArrowRight');
  const shown = () => strips.map(({ config }) => config.ports.get(1)?.lfx.modeId);
  // Window is not in the group, so its mode is the one that Shelf and Desk have to leave.
  const [, , before] = shown();
  // Two equal modes may be there before the command arrives, so the next poll also waits for a
  // change.
  await expect.poll(() => new Set(shown().slice(0, 2)).size).toBe(1);
  await expect.poll(() => shown()[0]).not.toBe(before);
  expect(shown()[2]).toBe(before);
  await press(page, 'Back');
  await press(page, 'OK');

  await press(page, 'Edit');
  await row(page, 'Room').click();
  await press(page, 'Edit');
  // Shelf is a member, so this tap takes it out. Desk alone is too few for OK; Window makes two
  // again.
  await row(page, 'Shelf').click();
  expect(await page.getByRole('button', { name: 'OK' }).isEnabled()).toBe(false);
  await row(page, 'Window').click();
  await press(page, 'OK');
  await page.getByRole('button', { name: 'Select all' }).waitFor({ state: 'hidden' });
  await reload();
  await press(page, 'Groups');
  await press(page, 'Room: power');
  // Only Desk and Window, the members since the edit, went off.
  await expect.poll(() => strips.map(({ isOn }) => isOn)).toEqual([true, false, false]);

  await press(page, 'Edit');
  await row(page, 'Room').click();
  await press(page, 'Delete');
  const question = page.getByRole('alertdialog', { name: 'Delete the selected group?' });
  await question.getByText('Room', { exact: true }).waitFor();
  await question.getByRole('button', { name: 'Delete' }).click();
  await page.getByText('No groups').waitFor();
});
