/*
 * Follows one strip from the first start of the app to a second page opened after the host was
 * restarted. Clicks go through helpers that pick only touchable elements, and the strip's record
 * of received commands is the measure of success. That record grows through the whole test, so its
 * order counts.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { openApp } from './openApp';
import { touchable } from './touchable';

/**
 * `exact` matters for strings only; a regular expression matches as it is written.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).and(touchable(page)).first();
const brightness = (page: Page) =>
  page.getByRole('slider', { name: 'Brightness', exact: true }).and(touchable(page));

/** What people have wished of a light; the rest is talk between it and the app. */
function wishes({ received }: VirtualController): unknown[][] {
  // An entry with command `setBrightness` and args 0 and 179 becomes one flat list of three.
  return received
    .filter(({ command }) => /^(turn|set)/.test(String(command)))
    .map(({ command, args }) => [command, ...args]);
}

test('a stranger finds a strip, sets it, and finds it again as it was left', async () => {
  const { page, home, stopHost, startHost, openSecondPage } = await openApp({
    hasMotion: true,
    // Otherwise its page opens by itself if it answers soon, which nobody knows of a busy machine.
    preferences: { pref_auto_connect_enabled: false },
  });
  const shelf = home.lan.controllers.find(({ name }) => name === 'Living room shelf');
  const port = shelf?.config.ports.get(1);
  if (!shelf || !port) throw new Error('There is no shelf in this home');
  // Has to be off before the app is used, or there would be no "Turn on" to press.
  port.isLightOn = false;

  for (const name of ['Next', 'Next', 'Get started', 'Continue without an account', 'Add Device']) {
    await button(page, name).click();
  }
  await button(page, /^Living room shelf/).click();
  await button(page, 'Turn on').click();
  await expect.poll(() => shelf.isOn).toBe(true);
  await button(page, 'Next effect').click();
  await page.getByText('Rainbow Wave').waitFor({ state: 'hidden' });
  await button(page, 'Solid').click();
  await button(page, 'Green, #00FF00').click();
  await button(page, /^Edit color, #00CC00/).waitFor();
  // Goes from 204 of 255, which is 0.8 and CC in the color's name, to 0.7: 178.5, rounded to 179,
  // or B3.
  await brightness(page).press('PageDown');
  const wished = [
    ['turnOnOff', 1],
    ['setLfxMode', 3, 6],
    ['setSolidColor', 0, 255, 0, 204],
    ['setLfxMode', 1, 1],
    ['setBrightness', 0, 179],
  ];
  await expect.poll(() => wishes(shelf)).toEqual(wished);

  await page.close();
  await stopHost();
  await startHost();
  const later = await openSecondPage();
  await later.getByRole('button', { name: 'Living room shelf: power', pressed: true }).waitFor();
  await later.getByRole('list').getByRole('button').first().click();
  await button(later, /^Edit color, #00B300/).waitFor();
  expect(Number(await brightness(later).inputValue())).toBeCloseTo(0.7, 2);
  // The same list as before: looking at the strip again must not send it any wish.
  expect(wishes(shelf)).toEqual(wished);
});
