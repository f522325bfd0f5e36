/*
 * Follows the user of the app through sign-in, sign-out, guest use and restarts, with a cloud that
 * the test controls. `app.start()` stands for a restart: the account it returns knows only what
 * was stored, while `app.account` lives on beside it. Some tests therefore write broken records to
 * `app.store` first and start afterwards. The last test needs no app and compares digests with
 * fixed values.
 */
import { expect, test } from 'vitest';
import { connectedApp, EMAIL, PASSWORD, signUp } from './cloudFixture';
import { ProfilePicture } from './ProfilePicture';
import { passwordDigest } from './passwordDigest';

test('the user stays signed in over a restart, and signs out and in again', async () => {
  const app = await connectedApp();
  const events: string[] = [];
  app.account.onEvent((event) => events.push(event));
  await signUp(app);
  const { account } = await app.start();
  expect(account.user).toEqual(app.account.user);
  expect(account.token).toBe(app.account.token);

  await app.account.clearAccount();
  expect((await app.start()).account).toMatchObject({ user: undefined, lastAccount: EMAIL });
  expect(await app.api.signIn(EMAIL, 'other')).toMatchObject({ code: 10_002 });
  expect(app.account.user).toBeUndefined();
  await app.api.signIn(EMAIL, PASSWORD);
  expect(app.account.user).toMatchObject({ isGuest: false, obscureEmail: 'a***@example.com' });
  // The refused password left no event: `saveSignedInUser` emits one, and a refusal never gets
  // that far.
  expect(events).toEqual(['signUp', 'signOut', 'signIn']);
});

test('who gives up signing in isn’t signed in by a late answer', async () => {
  const { api, account, cloud } = await connectedApp();
  cloud.addAccount(EMAIL, PASSWORD);
  const answer = cloud.holdBack('/auth/sign-in');
  const givingUp = new AbortController();
  const signedIn = api.signIn(EMAIL, PASSWORD, givingUp.signal);
  // Aborting only after the request has arrived puts the abort between question and answer.
  await expect.poll(() => cloud.visits).toEqual(['/auth/sign-in']);
  givingUp.abort();
  answer();
  expect((await signedIn).code).toBe(0);
  expect(account.user).toBeUndefined();
});

test('a broken detail of the profile keeps nobody out', async () => {
  const { api, account, cloud } = await connectedApp();
  Object.assign(cloud.addAccount(EMAIL, PASSWORD), { uid: '5', nickname: 7 });
  await api.signIn(EMAIL, PASSWORD);
  expect(account.user).toEqual({ uid: '5', obscureEmail: 'a***@example.com', isGuest: false });
});

test('a guest has no uid, no tokens, and stays a guest whatever a late answer says', async () => {
  const app = await connectedApp();
  await signUp(app);
  // Taken before the switch, because a guest's `signedInUid` is undefined.
  const uid = app.account.signedInUid;
  await app.account.signInAsGuest();
  await app.account.updateProfile({ uid: uid ?? '', nickname: 'Late' });
  const { account } = await app.start();
  // `loadAccount` drops a user without tokens, but lets a guest pass before it looks at them.
  expect(account.user).toEqual({ uid: '0', isGuest: true });
  expect(account.signedInUid).toBeUndefined();
  expect(account.token).toBeUndefined();
});

test.each([
  ['no JSON', '{'],
  ['no uid', '{"isGuest":false}'],
  ['no guest flag', '{"uid":"5"}'],
])('a stored user with %s counts as signed out and does not stop the start', async (_, stored) => {
  const app = await connectedApp();
  await signUp(app);
  await app.store.set('user:user_info', stored);
  expect((await app.start()).account.user).toBeUndefined();
  // Finding no user, `loadAccount` stores its state again, which removes the broken record.
  expect(app.store.stored.has('user:user_info')).toBe(false);
});

test('a session whose tokens another installation encrypted is over', async () => {
  const app = await connectedApp();
  await signUp(app);
  // Both tokens have to be spoiled: one that can still be revealed is enough to keep the user.
  await app.store.set('user:token', 'sealed:AAAA');
  await app.store.set('user:refresh_token', 'c2NyYW1ibGVk');
  expect((await app.start()).account.user).toBeUndefined();
});

test('the picture is fetched once and then shows without a network', async () => {
  const app = await connectedApp();
  await signUp(app);
  const { payload: avatar = '' } = await app.api.updateAvatar(Uint8Array.of(1, 2, 3), 'me.png');
  await app.account.updateProfile({ avatar });
  app.cloud.expireTokens();
  app.cloud.trouble = { kind: 'gone' };
  const shown = new ProfilePicture(app.account, app.client, app.platform.files);
  await expect.poll(() => app.cloud.visits.at(-1)).toContain('/user/avatar/get/');
  app.cloud.trouble = undefined;
  // The address is the same, but `updateProfile` puts a new user object in place, which MobX
  // reports as a change.
  await app.account.updateProfile({ avatar });
  await expect.poll(() => shown.url).toBe('data:image/png;base64,AQID');

  app.cloud.trouble = { kind: 'gone' };
  const offline = new ProfilePicture(app.account, app.client, app.platform.files);
  await expect.poll(() => offline.url).toBe(shown.url);
  // Exactly one file, so the second display added none.
  expect(await app.platform.files.list('user')).toEqual([expect.stringMatching(/^[0-9a-f]{64}$/)]);
});

test('a password is sent as a salted, masked digest', () => {
  const digest = (passwordMask: number) =>
    passwordDigest('lämp', { passwordSalt: 'evening', passwordMask });
  // The MD5 digest of "@lämp@evening".
  expect(digest(0)).toBe('298caf79d24a80833b364e3a7cffea1f');
  // The mask is XORed onto each byte: 0x29 becomes 0xd6 and 0x8c becomes 0x73. A mask of 0 leaves
  // the digest as it is.
  expect(digest(0xff)).toBe('d67350862db57f7cc4c9b1c5830015e0');
});
