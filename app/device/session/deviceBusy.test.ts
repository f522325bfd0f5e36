/*
 * Two overlapping commands on one device, one failing at 100 ms and one ending at 200 ms, keep it
 * busy until 350 ms.
 */
import { expect, it, vi } from 'vitest';
import { pause } from '../../base/waiting';
import { isDeviceBusy, runDeviceBusy } from './deviceBusy';

it('a device stays busy until shortly after its last command', async () => {
  vi.useFakeTimers();
  const failing = runDeviceBusy('A', () => pause(100).then(() => Promise.reject(new Error('no'))));
  // Handled before the clock moves, so the failure isn't an unhandled rejection.
  const failed = expect(failing).rejects.toThrow('no');
  void runDeviceBusy('A', () => pause(200));
  await vi.advanceTimersByTimeAsync(300);
  await failed;
  expect([isDeviceBusy('A'), isDeviceBusy('B')]).toEqual([true, false]);
  await vi.advanceTimersByTimeAsync(60);
  expect(isDeviceBusy('A')).toBe(false);
  vi.useRealTimers();
});
