import { setImmediate as nextTurn } from 'node:timers/promises';
import { expect, test } from 'vitest';
import type { DeviceScanner } from '../../device/discovery/DeviceScanner';
import { HomeSearch } from './HomeSearch';

test('nobody is missing only because the phone was too busy to hear them', async () => {
  const scanner = { obstacleTo: () => undefined, startScan: () => ({ stop: () => undefined }) };
  const search = new HomeSearch(scanner as unknown as DeviceScanner);
  search.start(['wifi']);
  const busyUntil = performance.now() + 2600;
  while (performance.now() < busyUntil);
  await nextTurn();
  await nextTurn();
  expect(search.hasAsked(['wifi'])).toBe(false);
  await expect.poll(() => search.hasAsked(['wifi'])).toBe(true);
});
