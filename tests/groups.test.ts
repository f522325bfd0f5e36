import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { tarnelStrip } from '../virtual/controllers/models';
import { openApp } from './openApp';
import { eventually, press, slider } from './openLight';
import { touchable } from './touchable';

const row = (page: Page, name: string) =>
  page.getByRole('button', { name: `${name} WEMBREL` }).and(touchable(page));

/** Makes a group of the named lights, all of one model, from any tab of the home page. */
async function makeGroup(page: Page, name: string, members: readonly string[]): Promise<void> {
  await press(page, 'Add');
  await page.getByRole('menuitem', { name: 'Group devices' }).click();
  await page.getByRole('textbox').fill(name);
  await page.getByRole('textbox').press('Enter');
  await page.getByRole('button', { name: 'WEMBREL Devices: ' }).click();
  await press(page, 'Next');
  for (const member of members) await row(page, member).click();
  await press(page, 'Done');
}

test('a group is made in three steps, opened like a light, and changed', async () => {
  const strips = ['Shelf', 'Desk', 'Window'].map((name) => tarnelStrip({ name }));
  const { page, reload } = await openApp({
    lights: async ({ lan }) => {
      for (const strip of strips) await lan.plugIn(strip);
      return strips;
    },
  });
  await makeGroup(page, 'Room', ['Shelf', 'Desk']);
  await page.getByRole('button', { name: 'Room: power', pressed: true }).waitFor();
  await row(page, 'Room').click();
  await slider(page, 'Effect').press('ArrowRight');
  const shown = () => strips.map(({ config }) => config.ports.get(1)?.lfx.modeId);
  const [, , before] = shown();
  await eventually(() => new Set(shown().slice(0, 2)).size).toBe(1);
  await eventually(() => shown()[0]).not.toBe(before);
  expect(shown()[2]).toBe(before);
  await press(page, 'Back');
  await press(page, 'OK');

  await press(page, 'Edit');
  await row(page, 'Room').click();
  await press(page, 'Edit');
  await row(page, 'Shelf').click();
  expect(await page.getByRole('button', { name: 'OK' }).isEnabled()).toBe(false);
  await row(page, 'Window').click();
  await press(page, 'OK');
  await reload();
  await press(page, 'Groups');
  await press(page, 'Room: power');
  await eventually(() => strips.map(({ isOn }) => isOn)).toEqual([true, false, false]);

  await press(page, 'Edit');
  await row(page, 'Room').click();
  await press(page, 'Delete');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await page.getByText('No groups').waitFor();
});
