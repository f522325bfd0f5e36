import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { unpackedStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { openApp } from './openApp';
import { eventually, press } from './openLight';

const colorNames: Readonly<Record<string, string>> = { r: 'Red', g: 'Green', b: 'Blue' };

/** What somebody sees who looks at a strip whose channels are wired in this order. */
function seen({ memory }: VirtualController, wiring: string): string {
  const lit = memory.litChannels?.indexOf(255) ?? -1;
  return colorNames[wiring.charAt(lit)] ?? 'nothing';
}

async function sayWhatIsSeen(page: Page, light: VirtualController, wiring: string) {
  await page.getByRole('radio', { name: seen(light, wiring) }).press('Space');
}

test('a strip is brought from its box to the right colors by what its user sees', async () => {
  const light = unpackedStrip({ name: 'Shelf' });
  const { page, home } = await openApp({ lights: () => [light] });
  await home.lan.plugIn(light);
  await page.getByRole('button', { name: 'Shelf: power' }).waitFor();
  await page.getByRole('list').getByRole('button', { name: 'Shelf' }).first().click();
  await press(page, 'Start');
  await press(page, 'Next');
  await eventually(() => seen(light, 'grb')).toBe('Green');
  expect(light.config.ports.get(1)?.lightsDriverType.lightDriverType).toBe(6);
  await sayWhatIsSeen(page, light, 'grb');
  await press(page, 'Next');
  await eventually(() => seen(light, 'grb')).toBe('Red');
  await sayWhatIsSeen(page, light, 'grb');
  await press(page, 'Done');
  await page.getByRole('slider', { name: 'Effect', exact: true }).waitFor();
  expect(light.config.ports.get(1)?.colorChannelOrder).toBe('grb');
  expect(light.received.at(-1)?.command).not.toBe('detectLedColorChannel');
});
