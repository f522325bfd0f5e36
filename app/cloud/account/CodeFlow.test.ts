import { expect, onTestFinished, test, vi } from 'vitest';
import { Lifetime } from '../../shell/Lifetime';
import { connectedApp, EMAIL } from '../cloudFixture';
import { CodeFlow } from './CodeFlow';

test('a new code can be asked for after ten minutes, and proves the address', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const { api, cloud } = await connectedApp();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const flow = new CodeFlow(api, lifetime, (account) => api.requestSignUpCode(account));
  flow.setAccount(EMAIL);
  await flow.requestCode();
  vi.advanceTimersByTime(599_000);
  expect(flow.countdown.secondsLeft).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(flow.countdown.isRunning).toBe(false);

  await flow.resendCode();
  expect(flow.countdown.secondsLeft).toBe(600);
  expect(cloud.visits.filter((path) => path === '/passcode/sign-up')).toHaveLength(2);
  flow.setCode(cloud.codes.newestFor(EMAIL) ?? '');
  await flow.verify();
  expect(flow.isVerified).toBe(true);
});
