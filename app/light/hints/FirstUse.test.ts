/*
 * Drives FirstUse on fake timers with a record in memory, to check when a hint appears, gives way
 * and is remembered. The hint that is shown is held in a variable of the module, so the instances
 * in a test compete for it. Ending the lifetime hides whatever is left, so that nothing blocks the
 * next test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Lifetime } from '../../shell/Lifetime';
import { FirstUse } from './FirstUse';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Counts how often the hint was marked as seen, so that a test also notices if it is marked twice.
 */
function store() {
  const record = { seen: 0, isShown: async () => record.seen > 0, markShown: async () => {} };
  record.markShown = async () => {
    record.seen += 1;
  };
  return record;
}

test('a hint comes once, one at a time, and leaves with the first use', async () => {
  const lifetime = new Lifetime();
  let isInSight = false;
  const [slider, strip] = [store(), store()];
  const first = new FirstUse(slider, () => isInSight, lifetime);
  const second = new FirstUse(strip, () => true, lifetime);
  await vi.advanceTimersByTimeAsync(2500);
  expect([first.isHintShown, second.isHintShown]).toEqual([false, true]);
  isInSight = true;
  await vi.advanceTimersByTimeAsync(2500);
  // At 5000 ms the slider is in sight, but the strip's hint, up since 2500 ms, would stay until
  // 8500 ms. Using the strip frees the place for the slider's next try at 7500 ms.
  expect(first.isHintShown).toBe(false);
  second.use();
  await vi.advanceTimersByTimeAsync(2500);
  expect([first.isHintShown, second.isHintShown]).toEqual([true, false]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(first.isHintShown).toBe(false);
  expect([slider.seen, strip.seen]).toEqual([1, 1]);

  const again = new FirstUse(slider, () => true, lifetime);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(again.isHintShown).toBe(false);
  lifetime.end();
});

test('who uses it at once never gets the hint, here or on another page', async () => {
  const lifetime = new Lifetime();
  const record = store();
  const known = new FirstUse(record, () => true, lifetime);
  // The record hasn't answered yet, so the use is marked once it has. The second use changes
  // nothing.
  known.use();
  known.use();
  await vi.advanceTimersByTimeAsync(5000);
  expect([known.isHintShown, record.seen]).toEqual([false, 1]);
  const unreadable = { ...store(), isShown: () => Promise.reject(new Error('No database')) };
  const uncertain = new FirstUse(unreadable, () => true, lifetime);
  await vi.advanceTimersByTimeAsync(5000);
  expect(uncertain.isHintShown).toBe(false);
  lifetime.end();
});
