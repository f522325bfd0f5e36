/*
 * Takes the timers of one virtual strip from the first to the last step: the page is touched, then
 * the strip's own list is polled until it has the change. Twice the test writes into that list
 * itself, and the page has to follow. The steps build on each other, as the Monday timer keeps id
 * 0 until it is deleted.
 */
import { expect, test } from 'vitest';
import { tarnelStrip } from '../virtual/controllers/models';
import { choose, openLight, press, slider } from './openLight';
import { touchable } from './touchable';

/**
 * One bit for each of the seven days. Pressing Monday alone gives the light [1].
 */
const EVERY_DAY = [64, 1, 2, 4, 8, 16, 32];

test('timers are added, edited, suspended and deleted, and the light has what is shown', async () => {
  const strip = tarnelStrip({ name: 'Shelf' });
  const { page } = await openLight(strip);
  // A function, so that each poll reads the list as it is then.
  const timers = () => strip.config.timingTasks;
  await press(page, 'Settings');
  await page.getByRole('button', { name: 'Timers' }).click();
  await page.locator('main').getByRole('button', { name: 'Add a timer' }).click();
  await slider(page, 'hour').press('Home');
  await page.getByRole('button', { name: 'Monday' }).click();
  await press(page, 'Save');
  const card = page.getByRole('listitem').getByRole('button', { name: 'Mon.' });
  await card.waitFor();
  await expect.poll(timers).toMatchObject([{ id: 0, action: 0, repeat: [1], enabled: true }]);

  await card.click();
  await page.getByRole('button', { name: 'Action' }).and(touchable(page)).click();
  await choose(page, 'Light on');
  await press(page, 'OK');
  await press(page, 'Save');
  await page.getByText('Action: Light on').waitFor();
  await expect.poll(timers).toMatchObject([{ id: 0, action: 1, repeat: [1] }]);

  // Another phone adds one, which the list shows by itself.
  const portActions = [{ portId: 1, action: 1 }];
  // Times are in seconds: 3600 is shown as 1:00, and 60 further down as 12:01.
  const other = { id: 1, time: 3600, repeat: EVERY_DAY, action: 0, enabled: true, portActions };
  timers().push(other);
  await page.getByRole('switch', { name: '1:00' }).press('Space');
  await expect.poll(timers).toMatchObject([{ id: 0 }, { ...other, enabled: false }]);

  // While the strip refuses, the card has to stay in the list and an alert has to name the light.
  // Only after `clear` does the same deletion go through.
  strip.refuses.set('removeTimingTask', 3);
  await card.click({ button: 'right' });
  // The wait begins before the press, so that an alert which soon goes away isn't missed.
  const refusal = page.getByRole('alert').getByText('Shelf').waitFor();
  await Promise.all([refusal, press(page, 'Delete')]);
  await card.waitFor();
  strip.refuses.clear();
  // Who doesn't think of holding it finds the way there by a tap.
  await card.click();
  await press(page, 'Delete');
  await card.waitFor({ state: 'detached' });
  await expect.poll(timers).toMatchObject([{ id: 1 }]);
  expect(await page.getByRole('listitem').count()).toBe(1);

  // The list follows the day, whatever was made first.
  timers().push({ ...other, id: 2, time: 60 });
  // Added last and with the highest id, yet 12:01 has to stand before 1:00.
  await page.getByRole('listitem').first().getByRole('switch', { name: '12:01' }).waitFor();
});
