/*
 * Checks with fake timers that a radio link survives running work, is released after the pause
 * that follows, and is left alone once nobody watches.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import { home } from '../../device/session/sessionFixture';
import { RadioLinks } from './RadioLinks';

test('lights are let go a while after their last use, and only by the page that is shown', async () => {
  const controller = await home().find(tarnelStrip());
  // `RadioLinks` passes over devices whose link isn't by radio.
  controller.device.linkKind = 'bluetooth';
  const disconnect = vi.spyOn(controller, 'disconnect').mockResolvedValue();
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const manager = { stored: () => [controller.device] } as unknown as DeviceManager;
  const links = new RadioLinks({ manager, controllers: { of: () => controller } as never });

  const leave = links.watch();
  // Replaced at once: `whileUsed` calls the work before it first waits, and a promise runs its
  // executor immediately.
  let finish: () => void = () => undefined;
  const work = links.whileUsed(
    () =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  // Four times the patience of 15 seconds, yet the use in progress has stopped the timer.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(disconnect).not.toHaveBeenCalled();
  finish();
  await work;
  await vi.advanceTimersByTimeAsync(15_000);
  expect(disconnect).toHaveBeenCalledOnce();

  // After this, the end of a use starts no timer, so the count stays at one.
  leave();
  await links.whileUsed(async () => undefined);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(disconnect).toHaveBeenCalledOnce();
});
