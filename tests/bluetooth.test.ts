import { expect, test } from 'vitest';
import { sceneStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { comeHomeFrom, lightHeading, openAddPage } from './addingLights';
import { openApp } from './openApp';

test('lights that only Bluetooth reaches are found, added and switched', async () => {
  const { page, home, reload } = await openApp();
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const near = (name: string) =>
    home.radio.controllers.find((each) => each.name === name) as VirtualController;

  for (const name of ['Bedroom', 'Hallway']) {
    const light = near(name);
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
    expect(new Set(light.received.map(({ over }) => over))).toEqual(new Set(['bluetooth']));
  }
});

test('a light says at once that Bluetooth is off, and opens as soon as it is on', async () => {
  const bed = sceneStrip({ name: 'Bed' });
  const { page, home } = await openApp({ lights: () => [bed] });
  home.radio.place(bed);
  home.radio.setPower(false);
  await page.getByRole('status').getByText('Bluetooth is off').waitFor();
  await page.getByRole('button', { name: /^Bed(?!:)/ }).click();
  await page.getByRole('alertdialog', { name: 'Bluetooth is off' }).waitFor();
  home.radio.setPower(true);
  await lightHeading(page, 'Bed').waitFor();
});
