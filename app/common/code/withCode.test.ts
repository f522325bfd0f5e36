/*
 * Switches `isCutOff` of a test platform to see when `withCode` waits and when it gives up.
 */
import { observable, runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { withCode } from './withCode';

test('a tap counts although the host is away for a moment, but not when it stays away', async () => {
  // Observable, because `when` in `withCode` wakes up only if MobX sees the change.
  const platform = observable({ ...testPlatform(), isCutOff: true }, {}, { deep: false });
  services.register(PlatformService, () => platform);
  const load = vi.fn(async () => 'code');
  const tap = () => withCode(load, async (code) => code);
  // Not awaited yet: it hangs until the host is back, which happens just below.
  const tapped = tap();
  runInAction(() => {
    platform.isCutOff = false;
  });
  expect(await tapped).toBe('code');
  runInAction(() => {
    platform.isCutOff = true;
  });
  // Waits out the real 800 ms, then returns before `load` is called.
  expect(await tap()).toBeUndefined();
  // Browsers ask for a piece of code only once.
  expect(load).toHaveBeenCalledOnce();
});
