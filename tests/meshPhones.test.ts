/*
 * Runs two phones against one home and one cloud. The first adds a light and then signs in, which
 * brings the mesh into the account; the second signs in and gets the light from there without
 * adding it. In the end the first one must still be able to control it.
 */
import { expect, test } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { comeHomeFrom, openAddPage } from './addingLights';
import { openApp } from './openApp';
import { press } from './openLight';
import { EMAIL, PASSWORD, signIn } from './signIn';

test('a new phone of the same account has the lights of the mesh, and they obey it', async () => {
  const { page: first, home, openOtherPhone } = await openApp();
  const terrace = home.radio.controllers.find(
    ({ name }) => name === 'Terrace',
  ) as VirtualController;
  home.cloud.addAccount(EMAIL, PASSWORD);

  // Added by a guest, who then signs in.
  await openAddPage(first);
  await first.getByRole('button', { name: /^Terrace/ }).click();
  await comeHomeFrom(first, 'Terrace');
  await press(first, 'Tap to sign in');
  await signIn(first);
  const keptFor = () => JSON.stringify(home.cloud.accounts.get(EMAIL)?.meshNetwork ?? '');
  // The second phone may sign in only after this, or it could find an account without the light.
  // The network is searched as text, so it doesn't matter where in it the code stands.
  await expect.poll(keptFor).toContain(terrace.code);

  const second = await openOtherPhone();
  for (const step of ['Next', 'Next', 'Get started']) await press(second, step);
  await signIn(second);
  await press(second, 'Terrace: power');
  await expect.poll(() => terrace.isOn).toBe(false);
  // Heard as soon as the other phone has let go of the light.
  await first.getByRole('button', { name: 'Terrace: power', pressed: false }).click();
  await expect.poll(() => terrace.isOn).toBe(true);
});
