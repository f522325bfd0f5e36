/*
 * Covers lights that the app reaches over Bluetooth: adding and switching them, the radio being
 * off, and connecting to the last light at the start. The simulated radio and the delay of a light
 * are changed in the middle of a test, and the page has to follow. Commands are checked at the
 * light itself, including the way they came in.
 */
import { expect, test } from 'vitest';
import { pause } from '../app/base/waiting';
import { sceneStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { comeHomeFrom, lightHeading, openAddPage } from './addingLights';
import { openApp } from './openApp';
import { settledPhone } from './startApp';

test('lights that only Bluetooth reaches are found, added and switched', async () => {
  const { page, home, reload } = await openApp();
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const near = (name: string) =>
    home.radio.controllers.find((each) => each.name === name) as VirtualController;

  for (const name of ['Bedroom', 'Hallway']) {
    const light = near(name);
    // Makes sure that the local network cannot help, so what follows has to go over the radio.
    expect(home.lan.controllers).not.toContain(light);
    await openAddPage(page);
    await button(new RegExp(`^${name}`)).click();
    await expect.poll(() => light.receivedOf('getCompositionData').length).toBe(1);
    await comeHomeFrom(page, name);
    await button(`${name}: power`).click();
    await expect.poll(() => light.isOn).toBe(false);

    // Whoever opens the app anew has lost the link, and gets it back by the tap.
    await reload();
    await button(`${name}: power`).click();
    await expect.poll(() => light.isOn).toBe(true);
    await page.getByRole('button', { name: `${name}: power`, pressed: true }).waitFor();
    // Collects the ways by which commands arrived; a single one over another way would add a
    // second member and fail.
    expect(new Set(light.received.map(({ over }) => over))).toEqual(new Set(['bluetooth']));
  }
});

test('a light says at once that Bluetooth is off, and opens as soon as it is on', async () => {
  const bed = sceneStrip({ name: 'Bed' });
  const { page, home } = await openApp({ lights: () => [bed] });
  home.radio.place(bed);
  home.radio.setPower(false);
  await page.getByRole('status').getByText('Bluetooth is off').waitFor();
  // The lookahead picks the card 'Bed' and passes over the button 'Bed: power'.
  await page.getByRole('button', { name: /^Bed(?!:)/ }).click();
  await page.getByRole('alertdialog', { name: 'Bluetooth is off' }).waitFor();
  home.radio.setPower(true);
  // No second tap on the light: switching the radio on is enough to open its page.
  await lightHeading(page, 'Bed').waitFor();
});

test('a last light that only Bluetooth reaches is shown from the start on, and can be left', async () => {
  const bed = sceneStrip({ name: 'Bed' });
  const { page, home, reload } = await openApp({
    preferences: {
      ...settledPhone,
      pref_auto_connect_enabled: true,
      last_connected_device: bed.code,
    },
    lights: () => [bed],
  });
  home.radio.place(bed);
  const turnOff = page.getByRole('button', { name: 'Turn off' });
  await page.getByRole('button', { name: /^Bed(?!:)/ }).click();
  await turnOff.waitFor();

  const arriving = page.getByRole('dialog', { name: 'Connecting to Bed' });
  // Slow answers keep the connection pending, so the dialog can be seen. isVisible() does not
  // wait, so it must stand there as soon as the reload is over.
  bed.delayMs = 5000;
  await reload();
  expect(await arriving.isVisible()).toBe(true);
  bed.delayMs = 0;
  await turnOff.waitFor();

  bed.delayMs = 5000;
  // Code comes late to an old phone, or over a weak Wi-Fi.
  await page.route(/arriveAt/, async (route) => {
    // Shorter than the light's delay of 5000, so the late code arrives while the light is still
    // connecting and Cancel has something to end.
    await pause(3000);
    await route.continue();
  });
  await reload();
  await arriving.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Bed: power' }).waitFor();
});
