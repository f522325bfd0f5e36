import { expect, test } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { comeHomeFrom, openAddPage } from './addingLights';
import { openApp } from './openApp';

test('lights of a mesh are added, and one that is too far away is reached through another', async () => {
  const { page, home, reload } = await openApp();
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const near = (name: string) =>
    home.radio.controllers.find((each) => each.name === name) as VirtualController;

  for (const name of ['Terrace', 'Hedge']) {
    await openAddPage(page);
    await button(new RegExp(`^${name}`)).click();
    await page.getByRole('heading', { name, level: 1 }).waitFor();
    await comeHomeFrom(page, name);
  }
  home.radio.peripheralOf(near('Hedge'))?.carryAway();
  await reload();
  await button('Hedge: power').click();
  await expect.poll(() => near('Hedge').isOn).toBe(false);
});
