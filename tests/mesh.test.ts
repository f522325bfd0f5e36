/*
 * Taps through the app like a user and checks the virtual lights themselves, not only the page.
 * The steps build on each other: two lights are added, one goes out of range, both are grouped and
 * given an effect, then the far one is removed while silent and added again. Lights follow a
 * moment after a tap, so their state is polled.
 */
import { expect, test } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { comeHomeFrom, openAddPage } from './addingLights';
import { makeGroup, row } from './makeGroup';
import { openApp } from './openApp';
import { press, slider } from './openLight';
import { says } from './says';

test('lights of a mesh are added, grouped and removed, also when only one of them is near', async () => {
  const { page, home, reload } = await openApp();
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const near = (name: string) =>
    home.radio.controllers.find((each) => each.name === name) as VirtualController;
  const [terrace, hedge] = [near('Terrace'), near('Hedge')];

  for (const name of ['Terrace', 'Hedge']) {
    await openAddPage(page);
    await button(new RegExp(`^${name}`)).click();
    await comeHomeFrom(page, name);
  }
  // From here on Hedge has to obey through Terrace, the one still near, and the reload makes the
  // app find that way anew.
  home.radio.peripheralOf(hedge)?.carryAway();
  await reload();
  await button('Hedge: power').click();
  await expect.poll(() => hedge.isOn).toBe(false);

  await makeGroup(page, 'Outside', ['Terrace', 'Hedge'], 'QM177K');
  // Hedge is off already, so a group that merely toggled each of its lights would turn it on again
  // here.
  await button('Outside: power').click();
  await expect.poll(() => [terrace.isOn, hedge.isOn]).toEqual([false, false]);

  // All of one model hear each other by themselves.
  await button('QM177K: power').click();
  await expect.poll(() => [terrace.isOn, hedge.isOn]).toEqual([true, true]);

  // The space keeps out the button “Outside: power”, which has a colon right after the word.
  await button(/^Outside (?!:)/).click();
  await button('Turn off').waitFor();
  const clocks = () => [terrace, hedge].map(({ memory }) => memory.clockOf?.group);
  await expect.poll(clocks).toEqual([0xc000, 0xc000]);
  await slider(page, 'Effect').press('ArrowRight');
  const shown = () => [terrace, hedge].map(({ config }) => config.ports.get(1)?.lfx.modeType);
  await expect.poll(shown).toEqual(['regular', 'regular']);
  await press(page, 'Back');

  // Without power, it can't be told that it belongs to nobody any more.
  hedge.silent = true;
  await press(page, 'Devices');
  await press(page, 'Edit');
  await row(page, 'Hedge', 'QM177K').click();
  await press(page, 'Remove');
  await says(page, 'Hedge couldn’t be reached.', () =>
    page.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click(),
  );
  hedge.silent = false;
  home.radio.peripheralOf(hedge)?.bringBack();
  await openAddPage(page);
  await button(/^Hedge/).click();
  await button('Turn off').click();
  await expect.poll(() => hedge.isOn).toBe(false);
});
