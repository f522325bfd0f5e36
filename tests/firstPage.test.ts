/*
 * Guards what people meet first when they open the app: how much script they wait for, in which
 * language it is and which page they see. The size is that of the loaded scripts and the longest
 * file of first texts together. For the pages, a watcher is put into the browser before the app's
 * own code and is asked after each reload what was in sight.
 */
import { readdir, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, inject, test } from 'vitest';
import { tarnelStrip } from '../virtual/controllers/models';
import { leaveLight } from './addingLights';
import { openApp } from './openApp';
import { press } from './openLight';
import { scriptBytes } from './scriptBytes';
import { settledPhone } from './startApp';

/**
 * Half of this is the lower limit as well, so that a measurement that missed most of the scripts
 * doesn't pass.
 */
const MOST_BYTES = 215_000;

test('people wait for little script before they see their lights, whatever they speak', async () => {
  const { page } = await openApp();
  // What isn't shown at once belongs behind an `import()`.
  const bytes = (await scriptBytes(page)) + (await longestFirstTexts());
  expect(bytes).toBeGreaterThan(MOST_BYTES / 2);
  expect(bytes).toBeLessThan(MOST_BYTES);
});

/** Each language has a file with the texts of the first page; English is part of the code. */
async function longestFirstTexts(): Promise<number> {
  const folder = join(inject('page').folder, 'assets');
  const files = (await readdir(folder)).filter((name) => /^first-.*\.js\.gz$/.test(name));
  // Without any file, the maximum below would be -Infinity.
  expect(files.length).toBeGreaterThan(0);
  const sizes = await Promise.all(files.map((file) => stat(join(folder, file))));
  // A phone loads the texts of one language, so the longest file counts and not the sum.
  return Math.max(...sizes.map(({ size }) => size));
}

test('a phone in another language shows each page in it at once', async () => {
  const { page } = await openApp({ language: 'zh-CN' });
  await page.getByText('您还没有添加设备').waitFor();
  await press(page, '我的');
  await page.getByText('产品说明书列表').waitFor();
  // Looks just once, without waiting: the English text must not be there even for a moment after
  // the Chinese one has come.
  expect(await page.getByText('Product manuals').count()).toBe(0);
});

/** Runs in the page before its code. What has been under the finger since the launch screen began to leave. */
function watchPages(): void {
  // Each reload makes a new window and thus an empty set. A path is in it once, in the order of
  // its first appearance.
  const seen = new Set<string>();
  Object.assign(window, { seen });
  const look = () => {
    const path = document.querySelector<HTMLElement>('[data-path]:not([inert])')?.dataset.path;
    if (path && !document.querySelector('#launch:not(.leaving)')) seen.add(path);
    // Looks again with every frame, so that a page that is there only briefly is noticed too.
    requestAnimationFrame(look);
  };
  look();
}

test('the app begins with the light of last time, not with a home page that slides away', async () => {
  const strip = tarnelStrip();
  const { page, reload } = await openApp({
    hasMotion: true,
    preferences: {
      ...settledPhone,
      pref_auto_connect_enabled: true,
      last_connected_device: strip.code,
    },
    // The strip is on the network before the app opens, as it has to be found at once.
    lights: async ({ lan }) => {
      await lan.plugIn(strip);
      return [strip];
    },
  });
  // Works from the next load on; what the first opening showed isn't recorded.
  await page.addInitScript(watchPages);
  const seen = () => page.evaluate(() => [...(window as unknown as { seen: string[] }).seen]);
  const turnOff = page.getByRole('button', { name: 'Turn off' });
  await turnOff.waitFor();
  await reload();
  await turnOff.waitFor();
  await page.getByRole('button', { name: 'Settings' }).waitFor();
  // The whole list is compared: a home page that was in sight for a single frame would add
  // "/home".
  expect(await seen()).toEqual(['/tarnel']);

  // Who has left it wants something else.
  await leaveLight(page, strip.name);
  await page.getByRole('button', { name: `${strip.name}: power` }).waitFor();
  await reload();
  // Time enough for the light to open by itself, if it still did.
  await page.waitForTimeout(2000);
  expect(await seen()).toEqual(['/home']);
});
