/*
 * Puts the cloud client through expired tokens, lost accounts, bad answers and changes of user,
 * and checks the code that the caller gets, the account that remains and the paths that the cloud
 * saw. Races are staged in a fixed order: hold back an answer, ask, poll until the request has
 * arrived, change the user, then let the answer go. Without the poll, the change could come before
 * the request.
 */
import { expect, onTestFinished, test } from 'vitest';
import { setLogPrinter } from '../base/log';
import { connectedApp, EMAIL, PASSWORD, signUp } from './cloudFixture';

const renewals = (visits: readonly string[]) =>
  visits.filter((path) => path === '/auth/refresh-token').length;

test('requests that meet an expired token together renew it once and are repeated', async () => {
  const app = await connectedApp();
  await signUp(app);
  app.cloud.expireTokens();
  const answers = await Promise.all([
    app.api.rename('Ada'),
    app.api.rename('Ada'),
    app.api.rename('Ada'),
  ]);
  expect(answers.map(({ code }) => code)).toEqual([0, 0, 0]);
  // Requests refused during a renewal share its promise; one refused later finds a newer token and
  // is repeated at once.
  expect(renewals(app.cloud.visits)).toBe(1);
  expect(app.cloud.accounts.get(EMAIL)?.nickname).toBe('Ada');

  // The renewed tokens are those that the next start begins with.
  const next = await app.start();
  expect((await next.api.rename('Lovelace')).code).toBe(0);
  // Still one: an old token in the store would have been refused and cost a second renewal.
  expect(renewals(app.cloud.visits)).toBe(1);
});

test('an account that the cloud no longer accepts is cleared once', async () => {
  const app = await connectedApp();
  await signUp(app);
  app.cloud.accounts.clear();
  const answers = await Promise.all([app.api.rename('Ada'), app.api.rename('Ada')]);
  // Both callers get their first refusal back. The account is found invalid only by the renewal,
  // which yields no token to repeat with.
  expect(answers.map(({ code }) => code)).toEqual([10_005, 10_005]);
  expect(app.account.user).toBeUndefined();
  expect(app.account.lastAccount).toBe(EMAIL);
  expect(app.timesInvalid()).toBe(1);
});

test('a renewal that fails leaves the user signed in', async () => {
  const app = await connectedApp();
  await signUp(app);
  app.cloud.expireTokens();
  // Only the renewal is disturbed. It ends without an answer, which says nothing against the
  // account, and the next request begins a new one.
  for (const kind of ['gone', 'cut', 'cut'] as const) {
    app.cloud.troubleAt.set('/auth/refresh-token', { kind });
    expect((await app.api.rename('Ada')).code).toBe(10_005);
  }
  app.cloud.troubleAt.clear();
  expect((await app.api.rename('Ada')).code).toBe(0);
});

test('a page that is closed while it stores its new tokens leaves the user signed in', async () => {
  const app = await connectedApp();
  await signUp(app);
  const set = app.store.set.bind(app.store);
  let isClosed = false;
  app.store.set = async (key, value) => {
    // What it asks for from then on reaches nobody.
    if (isClosed) return new Promise(() => undefined);
    await set(key, value);
    // Set only after the write is done, so writes begun together with this one still land, and
    // those begun later never finish. Storing the tokens one after the other would lose the
    // second.
    isClosed ||= key === 'user:token';
  };
  app.cloud.expireTokens();
  void app.api.rename('Ada');
  await expect.poll(() => isClosed).toBe(true);

  app.store.set = set;
  const next = await app.start();
  expect((await next.api.rename('Ada')).code).toBe(0);
  // This expiry forces the new start to use its stored refresh token, so half a pair would show
  // here.
  app.cloud.expireTokens();
  expect((await next.api.rename('Lovelace')).code).toBe(0);
});

test('a new token that arrives after the sign-out brings nobody back', async () => {
  const app = await connectedApp();
  await signUp(app);
  app.cloud.expireTokens();
  const goOn = app.cloud.holdBack('/auth/refresh-token');
  const late = app.api.rename('Ada');
  await expect.poll(() => renewals(app.cloud.visits)).toBe(1);
  // The renewal has already noted the old refresh token. It compares it with the current one
  // before saving, finds it gone and gives up.
  await app.account.signInAsGuest();
  goOn();
  expect((await late).code).toBe(10_005);
  expect(app.account.token).toBeUndefined();
  expect(app.store.stored.has('user:token')).toBe(false);
});

test('a refusal that was meant for the last user leaves the next one signed in', async () => {
  const app = await connectedApp();
  await signUp(app);
  app.cloud.accounts.clear();
  const goOn = app.cloud.holdBack('/auth/refresh-token');
  const late = app.api.rename('Ada');
  await expect.poll(() => renewals(app.cloud.visits)).toBe(1);
  app.cloud.addAccount('grace@example.com', PASSWORD);
  await app.api.signIn('grace@example.com', PASSWORD);
  // The refusal now arrives while another token is in place than when the renewal began, so
  // `askAsApp` doesn't clear the account.
  goOn();
  await late;
  expect(app.account.user?.nickname).toBe('grace');
});

test('what one user asked for isn’t repeated for the next', async () => {
  const app = await connectedApp();
  await signUp(app);
  app.cloud.expireTokens();
  const goOn = app.cloud.holdBack('/user/rename');
  const renamings = () => app.cloud.visits.filter((path) => path === '/user/rename').length;
  const late = app.api.rename('Ada');
  await expect.poll(renamings).toBe(1);
  const next = app.cloud.addAccount('grace@example.com', PASSWORD);
  await app.api.signIn('grace@example.com', PASSWORD);
  goOn();
  // Grace's token counts as a newer one, so only the comparison of uids prevents a repeat in her
  // name.
  expect((await late).code).toBe(10_005);
  expect(renamings()).toBe(1);
  expect(next.nickname).toBe('grace');
});

test.each([
  ['no answer', { kind: 'gone' }],
  ['a status that is no success, whatever its body says', { kind: 'status', status: 500 }],
  ['no JSON', { kind: 'garbled', text: '<html>Welcome to the hotel' }],
  ['no envelope', { kind: 'garbled', text: '[1, 2]' }],
  ['no code', { kind: 'garbled', text: '{"code":"0"}' }],
  ['another payload', { kind: 'garbled', text: '{"code":0,"payload":{"user":{"uid":"1"}}}' }],
] as const)('%s from the cloud ends with a code and words for the user', async (_, trouble) => {
  const app = await connectedApp();
  await signUp(app);
  // Set after the sign-up, which needs a working cloud itself.
  app.cloud.trouble = trouble;
  const answer = await app.api.signIn(EMAIL, PASSWORD);
  // `toEqual` also rules out a payload left over from the bad answer.
  expect(answer).toEqual({ code: -1, desc: expect.stringContaining('network') });
});

test('a web page in the place of a picture is none', async () => {
  const { client, cloud } = await connectedApp();
  // The line break in front matters: white space is skipped when looking for the start of a text,
  // so this is read as an envelope and fails.
  cloud.trouble = { kind: 'garbled', text: '\n<!doctype html><title>Back soon</title>' };
  expect(await client.download(`${cloud.address}/user/avatar/get/ada`)).toBeUndefined();
});

test('without a cloud in the settings nothing is sent', async () => {
  const app = await connectedApp();
  app.platform.settings = {};
  const local = await app.start();
  expect(local.client.config).toBeUndefined();
  expect((await local.api.signIn(EMAIL, PASSWORD)).code).toBe(-1);
  expect(app.cloud.visits).toEqual([]);
});

test('passwords, codes and tokens are in no log line and in no stored text', async () => {
  const lines: string[] = [];
  setLogPrinter((line) => lines.push(line));
  // Runs even when the test fails; otherwise later tests would go on printing into `lines`.
  onTestFinished(() => setLogPrinter(() => undefined));
  const app = await connectedApp();
  await signUp(app);
  app.cloud.expireTokens();
  await app.api.rename('Ada');
  // A quoted string is valid JSON, so it is the envelope reader that fails here, and its message
  // must not quote the token.
  app.cloud.trouble = { kind: 'garbled', text: `"${app.account.token}"` };
  await app.api.rename('Ada');

  const { token = '', refreshToken = '' } = app.account;
  expect(token).not.toBe('');
  const secrets = [PASSWORD, token, refreshToken, app.cloud.codes.newestFor(EMAIL) ?? ''];
  const stored = JSON.stringify([...app.store.stored]);
  // Without any log lines, the checks below would pass and prove nothing.
  expect(lines.length).toBeGreaterThan(5);
  for (const secret of secrets) {
    expect(lines.join('\n')).not.toContain(secret);
    expect(stored).not.toContain(secret);
  }
});
