/*
 * Checks that a record made before there is a tracker waits and is then handed over with the time
 * it was made, ahead of a later record, which goes straight to the tracker.
 */
import { expect, it } from 'vitest';
import { Usage, type UsageRecord } from './usage';

it('keeps what was recorded before the tracker was ready, with its time', () => {
  const usage = new Usage();
  const tracked: UsageRecord[] = [];
  const before = Date.now();
  usage.record('page-push', { routeName: '/home' }, 'global');
  usage.startTracking({ track: (record) => tracked.push(record) });
  usage.record('enter-home', {}, 'module-home', true);
  expect(tracked.map(({ area, name, urgent }) => [area, name, urgent])).toEqual([
    ['global', 'page-push', false],
    ['module-home', 'enter-home', true],
  ]);
  expect(tracked[0]?.time).toBeGreaterThanOrEqual(before);
});
