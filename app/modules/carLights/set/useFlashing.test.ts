/*
 * Plays through letting go of a flashing lamp on a virtual one with fake timers, first with a tap
 * in between and then without.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { carLamp } from '../../../../virtual/controllers/models';
import { home, soon } from '../../../device/session/sessionFixture';
import { letGo } from './useFlashing';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('a lamp ends its flashing before it is let go, and whoever taps it meanwhile has it', async () => {
  const lamp = carLamp();
  lamp.delayMs = 50;
  const controller = await home().find(lamp, { over: ['bluetooth'] });
  const { device, operations } = controller;
  await soon(controller.connect());
  await soon(operations.identify(true));

  // Not awaited, since the next connect has to come while this is still under way.
  const left = letGo(controller);
  await vi.advanceTimersByTimeAsync(60);
  await soon(controller.connect());
  await soon(left);
  expect(device.link).toBe('ready');
  expect(lamp.memory.isIdentifying).toBe(false);

  // Nobody taps this time, so the link does end, with the flashing over as well.
  await soon(operations.identify(true));
  await soon(letGo(controller));
  expect(device.link).toBe('disconnected');
  expect(lamp.memory.isIdentifying).toBe(false);
});
