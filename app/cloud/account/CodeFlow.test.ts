/*
 * Runs the e-mailed code flow against a cloud fixture, from asking for a code to the proof and, in
 * one test, on to a finished sign-up. The tests cover the ten minutes between codes, answers that
 * get lost after the cloud has done its work, and an app that is loaded anew halfway. Each asks
 * for a code first, then reads the newest one from the fixture, as a user would from the mail.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Lifetime } from '../../shell/Lifetime';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { Preferences } from '../../shell/preferences';
import { connectedApp, EMAIL, PASSWORD } from '../cloudFixture';
import { CodeFlow } from './CodeFlow';
import { SentCode } from './SentCode';
import { SignUpModel } from './signUp/SignUpModel';

test('a new code can be asked for after ten minutes, and proves the address', async () => {
  // Only the clock and intervals are faked, so the promises behind the cloud calls still settle by
  // themselves.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const { api, cloud } = await connectedApp();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const flow = new CodeFlow(api, lifetime, (account) => api.requestSignUpCode(account));
  flow.setAccount(EMAIL);
  await flow.requestCode();
  // Of 600 seconds, 599 have gone by here, so one is left; the next 1000 ms bring the countdown to
  // zero.
  vi.advanceTimersByTime(599_000);
  expect(flow.countdown.secondsLeft).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(flow.countdown.isRunning).toBe(false);

  await flow.resendCode();
  expect(flow.countdown.secondsLeft).toBe(600);
  expect(cloud.visits.filter((path) => path === '/passcode/sign-up')).toHaveLength(2);
  // Three digits of six leave `isComplete` false, so `verify` returns before it asks the cloud.
  flow.setCode('123');
  await flow.verify();
  expect(cloud.visits).not.toContain('/passcode/verify');
  flow.setCode(cloud.codes.newestFor(EMAIL) ?? '');
  await flow.verify();
  expect(flow.isVerified).toBe(true);
});

test('whoever signs up gets there, whichever answers of the cloud got lost on the way', async () => {
  const { api, cloud, account } = await connectedApp();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const model = new SignUpModel(api, new PageStackModel([]), lifetime);
  const { codeFlow, newPassword } = model;
  // The first run loses its answer, the second gets one, like a user who tries again.
  const twice = async (work: () => Promise<unknown>) => {
    cloud.trouble = { kind: 'cut' };
    await work();
    cloud.trouble = undefined;
    await work();
  };
  codeFlow.setAccount(EMAIL);
  await twice(() => codeFlow.requestCode());
  codeFlow.setCode(cloud.codes.newestFor(EMAIL) ?? '');
  await twice(() => codeFlow.verify());
  // The lost answer had used up the code, so the second try is refused. `verify` then stops the
  // countdown, and a new code can be had at once instead of after ten minutes.
  expect(codeFlow.isVerified).toBe(false);
  expect(codeFlow.countdown.isRunning).toBe(false);

  await codeFlow.resendCode();
  codeFlow.setCode(cloud.codes.newestFor(EMAIL) ?? '');
  await codeFlow.verify();
  newPassword.setPassword(PASSWORD);
  newPassword.setRepeated(PASSWORD);
  await twice(() => model.signUp());
  expect(newPassword.error).toBeUndefined();
  expect(account.signedInUid).toBe(cloud.accounts.get(EMAIL)?.uid);
});

test('a code still counts when the app was loaded anew while its user looked for it', async () => {
  const { api, cloud, platform, store } = await connectedApp();
  async function begin() {
    const lifetime = new Lifetime();
    // Ended only after the test: the end of a lifetime calls `end()` on the sent code, which would
    // forget it before the second flow could find it.
    onTestFinished(() => lifetime.end());
    const sent = new SentCode(platform.keyStore, 'signUp', await Preferences.load(store));
    const request = (account: string) => api.requestSignUpCode(account);
    return new CodeFlow(api, lifetime, request, { sent });
  }
  const lost = await begin();
  lost.setAccount(EMAIL);
  await lost.requestCode();
  // `requestCode` doesn't wait until the code is kept, hence the polling.
  await expect.poll(() => store.load()).toHaveProperty('user:code_sent:signUp');
  expect(JSON.stringify(await store.load())).not.toContain(lost.token);

  const flow = await begin();
  // The constructor starts looking for the kept code without waiting, so the account turns up a
  // little later.
  await expect.poll(() => flow.account).toBe(EMAIL);
  expect(flow.countdown.isRunning).toBe(true);
  flow.setCode(cloud.codes.newestFor(EMAIL) ?? '');
  await flow.verify();
  expect(flow.isVerified).toBe(true);

  await expect.poll(() => store.load()).not.toHaveProperty('user:code_sent:signUp');
});
