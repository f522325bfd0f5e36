/*
 * Checks with fake timers that HomeSearch counts the steps it has lived through.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { DeviceScanner } from '../../device/discovery/DeviceScanner';
import { HomeSearch } from './HomeSearch';

test('nobody is missing only because the phone was too busy to hear them', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const scanner = { obstacleTo: () => undefined, startScan: () => ({ stop: () => undefined }) };
  const search = new HomeSearch(scanner as unknown as DeviceScanner);
  search.start(['wifi']);
  // However long it was busy, it then comes to each timer only once.
  vi.advanceTimersToNextTimer();
  // One step has run: of 2500 ms, 2400 are left.
  expect(search.hasAsked(['wifi'])).toBe(false);
  // That makes 25 more steps, and 24 are enough.
  vi.advanceTimersByTime(2500);
  expect(search.hasAsked(['wifi'])).toBe(true);
});
