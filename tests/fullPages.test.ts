import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { tarnelStrip } from '../virtual/controllers/models';
import { makeGroup, row } from './makeGroup';
import { openApp } from './openApp';
import { press } from './openLight';

const SCREEN = { top: 0, bottom: 667 };

async function openFullHome() {
  const strips = Array.from({ length: 40 }, (_, index) => tarnelStrip({ name: `Strip ${index}` }));
  const app = await openApp({
    lights: async ({ lan }) => {
      for (const strip of strips) await lan.plugIn(strip);
      return strips;
    },
    groups: Object.fromEntries(strips.slice(20).map((strip) => [`With ${strip.name}`, [strip]])),
  });
  await row(app.page, 'Strip 0').waitFor();
  return app;
}

const topOf = async (page: Page, name: string) => (await row(page, name).boundingBox())?.y;

test('among many others, a new group is in sight, and so are its members', async () => {
  const { page } = await openFullHome();
  await makeGroup(page, 'Room', ['Strip 38', 'Strip 39']);
  await expect.poll(() => topOf(page, 'Room')).toBeGreaterThan(SCREEN.top);
  expect(await topOf(page, 'Room')).toBeLessThan(SCREEN.bottom);

  await press(page, 'Edit');
  await row(page, 'Room').click();
  await press(page, 'Edit');
  const lights = page.getByRole('dialog').getByRole('listitem');
  await lights.nth(1).filter({ hasText: 'Strip 39' }).waitFor();
});

test('a card that was dragged far stays where it was dropped, and the page with it', async () => {
  const { page } = await openFullHome();
  const start = (await row(page, 'Strip 0').boundingBox()) ?? expect.fail();
  const finger = [start.x + 40, start.y + 80] as const;
  await page.mouse.move(...finger);
  await page.mouse.down();
  await page.locator('[data-dragged]').waitFor();
  await page.mouse.move(finger[0], SCREEN.bottom - 20);
  await expect.poll(() => topOf(page, 'Strip 1')).toBeLessThan(-SCREEN.bottom);
  await page.mouse.move(...finger);
  const cards = page.getByRole('listitem');
  const endOfPage = async () => (await cards.last().boundingBox())?.y;
  const before = await endOfPage();
  await page.mouse.up();
  await page.locator('[data-dragged]').waitFor({ state: 'detached' });
  // Browsers would scroll with the next frame.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  expect(await endOfPage()).toBe(before);
  expect(await cards.first().innerText()).toContain('Strip 1');
});
