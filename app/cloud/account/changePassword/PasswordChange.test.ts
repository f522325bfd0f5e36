/*
 * Runs PasswordChange against a fixture cloud whose single paths can be made to fail.
 */
import { expect, test } from 'vitest';
import { connectedApp, EMAIL, PASSWORD, signUp } from '../../cloudFixture';
import { PasswordChange } from './PasswordChange';

const NEW_PASSWORD = 'lamp-43!';

test('whoever changes their password stays signed in, also when the answer gets lost', async () => {
  const app = await connectedApp();
  const { api, account, cloud } = app;
  await signUp(app);
  const uid = account.signedInUid;
  const toNew = () => api.changePassword(PASSWORD, NEW_PASSWORD, NEW_PASSWORD);
  const toOld = () => api.changePassword(NEW_PASSWORD, PASSWORD, PASSWORD);
  // The cloud sets the password but its answer is lost, so run() has to get tokens with the new
  // one.
  cloud.troubleAt.set('/user/modify-pwd', { kind: 'cut' });
  await new PasswordChange(api, account).run(NEW_PASSWORD, toNew);

  // The cut still holds, and now signing in fails too: run() rejects, but this instance knows that
  // the change may be done.
  cloud.troubleAt.set('/auth/sign-in', { kind: 'gone' });
  const change = new PasswordChange(api, account);
  await expect(change.run(PASSWORD, toOld)).rejects.toThrow('network');
  cloud.troubleAt.clear();
  // Asks for tokens with PASSWORD first, and finds the change already made.
  await change.run(PASSWORD, toOld);

  expect(await api.tokensFor(EMAIL, PASSWORD)).toBeDefined();
  expect((await api.rename('Ada')).code).toBe(0);
  expect(account.signedInUid).toBe(uid);
});
