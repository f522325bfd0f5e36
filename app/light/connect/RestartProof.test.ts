/*
 * Follows a RestartProof from the button's code to its expiry, on a simulated car set linked over
 * Bluetooth. The search is replaced by one that finds nothing, and fake timers cover the ten
 * minutes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { carSet } from '../../../virtual/controllers/models';
import { DeviceNotOnlineException } from '../../device/command/DeviceExceptions';
import { home, soon } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { RestartProof } from './RestartProof';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('a restart that nobody has noticed keeps nobody for long, and the time runs out', async () => {
  const car = carSet();
  const controller = await home().find(car, { over: ['bluetooth'] });
  await soon(controller.connect());
  const lifetime = new Lifetime();
  const nobody = async () => Promise.reject(new DeviceNotOnlineException());
  const proof = new RestartProof(controller, nobody, lifetime);
  await soon(proof.ask(lifetime.signal));
  expect(proof.hasRestarted).toBe(false);
  // The link still stands here, so it is the 30 s timer, not a lost connection, that lets people
  // go on.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(proof.hasRestarted).toBe(true);

  await controller.disconnect();
  await expect(proof.findAgain(lifetime.signal)).rejects.toThrow('Not back yet');
  expect(proof.isExpired).toBe(false);
  // With the 30 s from before, these 570 s use up the 600 s of the code.
  await vi.advanceTimersByTimeAsync(570_000);
  expect(proof.isExpired).toBe(true);
  // Ending the lifetime runs the clean-up that `ask` registered, which takes the restart mark off
  // the device.
  lifetime.end();
  expect(controller.device.isToRestart).toBe(false);
});
