import { expect, test } from 'vitest';
import { openApp } from './openApp';
import { scriptBytes } from './scriptBytes';

const MOST_BYTES = 200_000;

test('people wait for little script before they see their lights', async () => {
  const { page } = await openApp();
  // What isn't shown at once belongs behind an `import()`.
  const bytes = await scriptBytes(page);
  expect(bytes).toBeGreaterThan(MOST_BYTES / 2);
  expect(bytes).toBeLessThan(MOST_BYTES);
});
