/*
 * Checks that wrong guesses cost longer and longer pauses, and that these belong to the
 * controller: each entry opened for the same object goes on with its count and its remaining
 * pause.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DeviceController } from '../../device/session/DeviceController';
import { Lifetime } from '../../shell/Lifetime';
import { PasswordEntry } from './PasswordEntry';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('whoever guesses has to wait, also on a page that is opened anew', () => {
  const controller = {} as DeviceController;
  const open = () => new PasswordEntry(controller, (entry) => entry === '4711', new Lifetime());
  const tryWith = (entry: PasswordEntry, text: string) => {
    entry.enter(text);
    return entry.check();
  };
  const first = open();
  for (const guess of ['0000', '0001']) expect(tryWith(first, guess)).toBe(false);
  expect(first.pause.isRunning).toBe(false);
  tryWith(first, '0002');
  expect(first.pause.secondsLeft).toBe(10);
  // During a pause even the right password is refused, and it doesn't count as a mistake.
  expect(tryWith(first, '4711')).toBe(false);

  vi.advanceTimersByTime(4000);
  const again = open();
  expect(again.pause.secondsLeft).toBe(6);
  vi.advanceTimersByTime(6000);
  tryWith(again, '0003');
  // The fourth mistake doubles the pause: 10 * 2 ** (4 - 3) = 20 s.
  expect(again.pause.secondsLeft).toBe(20);
  vi.advanceTimersByTime(20_000);
  expect(tryWith(again, '4711')).toBe(true);
  // The right password has set the count back to 0, so this mistake is free again.
  expect(tryWith(open(), '0004')).toBe(false);
  expect(open().pause.isRunning).toBe(false);
});
