/*
 * Checks that the network row follows the light's current state: it is shown for a light reached
 * over the LAN and disappears once the network info says 'ap'. `isShown` reads the config afresh
 * at each call, so the same controller serves for both answers.
 */
import { runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import type { Light } from '../Light';
import { networkRow } from './networkRow';

test('a light that is reached in its own Wi-Fi isn’t sent into another: the app would lose it', async () => {
  const controller = await home().find(tarnelStrip());
  await controller.connect({ kind: 'lan' });
  const { model, config } = controller.device;
  const isShown = () => networkRow.isShown?.({ model, controller } as Light);
  expect(isShown()).toBe(true);
  runInAction(() => Object.assign(config.networkInfo ?? {}, { wifiState: 'ap' }));
  expect(isShown()).toBe(false);
});
