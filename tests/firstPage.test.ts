import { readdir, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, inject, test } from 'vitest';
import { openApp } from './openApp';
import { press } from './openLight';
import { scriptBytes } from './scriptBytes';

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
  expect(files.length).toBeGreaterThan(0);
  const sizes = await Promise.all(files.map((file) => stat(join(folder, file))));
  return Math.max(...sizes.map(({ size }) => size));
}

test('a phone in another language shows each page in it at once', async () => {
  const { page } = await openApp({ language: 'zh-CN' });
  await page.getByText('您还没有添加设备').waitFor();
  await press(page, '我的');
  await page.getByText('产品说明书列表').waitFor();
  expect(await page.getByText('Product manuals').count()).toBe(0);
});
