/*
 * Checks that recordConnecting reports a failure with the data of its beginning, and gives false
 * instead of rejecting.
 */
import { expect, test } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import { usage } from '../../shell/usage';
import { recordConnecting } from './recordConnecting';

test('a failed attempt is told as the same one that was begun', async () => {
  const events: Record<string, unknown>[] = [];
  usage.startTracking({ track: ({ name, parameters }) => events.push({ name, ...parameters }) });
  const controller = await home().find(tarnelStrip());
  const fail = () => Promise.reject(new Error('too far'));
  expect(await recordConnecting('add', { kind: 'single', controller }, fail)).toBe(false);

  const [begun, failed] = events;
  expect(begun).toMatchObject({ name: 'add-device', did: controller.device.code, model: 78 });
  // A UUID has 36 characters; without its 4 dashes, 32 hex digits remain.
  expect(begun?.connectionId).toMatch(/^[0-9a-f]{32}$/);
  // Only the name is replaced, so connectionId, did and model must equal those of the first event.
  expect(failed).toMatchObject({ ...begun, name: 'add-device-failed' });
  expect(failed?.errorInfo).toMatch(/^\(Error: too far, /);
});
