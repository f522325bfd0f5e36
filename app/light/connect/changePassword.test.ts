/*
 * Checks how `changePassword` ends when a virtual light refuses or its answer is lost, by
 * comparing the outcome with what the light has in its memory.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import { home, soon } from '../../device/session/sessionFixture';
import { changePassword } from './changePassword';

beforeEach(() => {
  // Waiting for an answer that never comes would otherwise take real time.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const SET_PASSWORD = 19;
const RESET_PASSWORD = 21;

test('a light whose answer gets lost has its new password; one that refuses it has none', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await soon(controller.connect());
  const protect = () =>
    soon(changePassword(controller, '4711', (device) => device.setupAuth('4711')));

  strip.refuses.set('setupAuth', REPLY_STATUS.internalError);
  await expect(protect()).rejects.toThrow();
  expect(strip.memory.password).toBe('');

  strip.refuses.clear();
  let packets = 0;
  // The count is 0 for the first packet with this code, which passes, and 1 for the second, which
  // is lost. So the light takes the password, but its answer doesn't arrive.
  strip.loses = ([, code]) => code === SET_PASSWORD && packets++ > 0;
  await protect();
  expect(strip.memory.password).toBe('4711');
  expect(controller.device.link).toBe('ready');
});

test('a password that may still be there doesn’t count as removed on the local network', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await soon(controller.connect());
  // Set only after connecting, so the session starts with a light that has no password.
  strip.memory.password = '4711';
  // The code is at index 7 of a packet here, not at index 1 as over Bluetooth.
  strip.loses = (packet) => packet[7] === RESET_PASSWORD;
  const removal = changePassword(controller, undefined, (device) =>
    device.resetAuth({ password: '4711' }),
  );
  await expect(soon(removal)).rejects.toThrow();
});
