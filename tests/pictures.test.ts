/*
 * Checks that a light's picture appears and goes dark, whether or not the browser can hand a
 * canvas over to a worker. It reads the pixels from the page itself.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { tarnelStrip } from '../virtual/controllers/models';
import { openLight, press } from './openLight';
import { openPageOf } from './openPageOf';

/** Whether anything is drawn on the stage of a light's page. */
const isLit = (page: Page) =>
  page.evaluate(() => {
    const picture = [...document.querySelectorAll('canvas')].find(
      (canvas) => canvas.checkVisibility() && canvas.closest('[data-scheme="dark"]'),
    );
    const copy = new OffscreenCanvas(8, 8).getContext('2d');
    // Undefined equals neither true nor false, so a poll goes on until there is a canvas.
    if (!picture || !copy) return undefined;
    copy.drawImage(picture, 0, 0, 8, 8);
    // Alpha counts as well: dark means transparent, and opaque black would be lit.
    return copy.getImageData(0, 0, 8, 8).data.some((level) => level > 0);
  });

test.each([
  ['beside the page', true],
  ['by the page itself, in browsers that know no other way', false],
])('a light is drawn %s, and goes dark when it is switched off', async (_, canHandOver) => {
  const light = tarnelStrip();
  const { page, reload } = await openLight(light);
  if (!canHandOver) {
    // An init script runs only on the next load, hence the reload.
    await page.addInitScript(() => {
      Reflect.deleteProperty(HTMLCanvasElement.prototype, 'transferControlToOffscreen');
    });
    await reload();
    await openPageOf(page, light);
  }
  await expect.poll(() => isLit(page)).toBe(true);
  await press(page, 'Turn off');
  await expect.poll(() => isLit(page)).toBe(false);
});
