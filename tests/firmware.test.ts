import { expect, test } from 'vitest';
import { sceneStrip } from '../virtual/controllers/models';
import { eventually, openLight, press } from './openLight';

test('new firmware is offered when a light is opened, and written before one’s eyes', async () => {
  const strip = sceneStrip({ name: 'Bedroom' });
  const { page, home, screenshot } = await openLight(strip, 'radio');
  const release = home.cloud.firmware.release(strip, { version: 130, notes: 'Softer fades.' });
  await page.waitForTimeout(300);
  await press(page, 'Settings');
  await page.getByText('V1.2.1').waitFor();
  await page.waitForTimeout(500);
  console.log(await screenshot('fw-settings'));
  await page.getByRole('button', { name: 'Firmware version' }).click();
  await page.getByRole('heading', { name: 'New version V1.3.0' }).waitFor();
  await page.waitForTimeout(500);
  console.log(await screenshot('fw-offer'));
  await press(page, 'Update');
  await page.getByRole('progressbar').waitFor();
  await page.waitForTimeout(500);
  console.log(await screenshot('fw-begin'));
  await page.waitForTimeout(8000);
  console.log(await screenshot('fw-write'));
  await page.getByText('Bedroom is back').waitFor({ timeout: 60_000 });
  await page.waitForTimeout(500);
  console.log(await screenshot('fw-done'));
  expect(strip.memory.firmware).toEqual(release.image);
  await eventually(() => strip.config.version).toBe(130);
}, 120_000);
