/*
 * Checks makeLinkState and takeLinkState on a fake clock and a store in memory that outlives each
 * simulated start.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import { makeLinkState, takeLinkState } from './linkState';

afterEach(() => void vi.useRealTimers());

test('a state counts once, for ten minutes, also after a new start, and the newest alone', async () => {
  // The 999 ms show that the time is rounded down: the state carries 1700000000.
  vi.useFakeTimers({ now: 1_700_000_000_999 });
  const store = new MemoryPreferences();
  const start = async () => {
    const preferences = await Preferences.load(store);
    services.register(PreferencesService, () => preferences);
  };
  await start();
  const older = await makeLinkState();
  const state = await makeLinkState();
  expect(state).toMatch(/^Corvalo\.1700000000\.[\w+/=]+\.[\da-f-]{36}$/);
  await start();
  // A wrong state must not use up the stored one, which is still taken below.
  for (const wrong of [null, '', older, `${state} `])
    expect(await takeLinkState(wrong)).toBe(false);
  // 599 seconds are within the limit of 600.
  vi.advanceTimersByTime(599_000);
  expect(await takeLinkState(state)).toBe(true);
  expect(await takeLinkState(state)).toBe(false);

  const late = await makeLinkState();
  // 602 seconds are past it.
  vi.advanceTimersByTime(602_000);
  expect(await takeLinkState(late)).toBe(false);
});
