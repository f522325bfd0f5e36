import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home, soon } from './sessionFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('connects, reads what the lights show and changes it', async () => {
  const { find } = home();
  const strip = tarnelStrip();
  const controller = await find(strip);
  await soon(controller.start().result);
  expect(controller.device).toMatchObject({ link: 'ready', linkKind: 'lan' });

  await soon(controller.operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(10);
  expect(strip.isOn).toBe(false);
  expect(controller.device.isLightOn).toBe(false);
});
