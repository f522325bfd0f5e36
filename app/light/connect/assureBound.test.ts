/*
 * Checks when `assureBound` reports a light to the account, by changing its observable conditions
 * one after another and counting the calls.
 */
import { observable, runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { type AccountStore, AccountStoreService } from '../../cloud/AccountStore';
import { type HomeAccount, HomeAccountService } from '../../cloud/HomeAccount';
import { home } from '../../device/session/sessionFixture';
import { services } from '../../shell/services';
import { assureBound } from './assureBound';

test('an account hears of a light that says it is its own, and of no other', async () => {
  // Begins as bound, so that the right owner alone isn't enough for a report.
  const bound = observable.box<boolean | undefined>(true);
  const account = { isBound: () => bound.get(), assureBound: vi.fn(async () => undefined) };
  services.register(HomeAccountService, () => account as unknown as HomeAccount);
  services.register(AccountStoreService, () => ({ signedInUid: 'ada' }) as AccountStore);
  const controller = await home().find(tarnelStrip());
  const { code, config, model } = controller.device;
  // Without 'remote' among its connections the light would never be reported, and the last
  // expectation would fail.
  runInAction(() => {
    controller.device.model = { ...model, connection: ['lan', 'remote'] };
  });
  const ofOwner = (boundUid: string) => {
    const wifi = { connectType: 1, wifiState: 'sta', ssid: 'Home', ipAddr: undefined } as const;
    runInAction(() => {
      config.networkInfo = { ...wifi, isRemoteAvailable: true, boundUid };
    });
  };
  const stop = assureBound({ kind: 'single', controller });
  ofOwner('ada');
  expect(account.assureBound).not.toHaveBeenCalled();
  // Another owner is set before the binding is cleared. Otherwise both conditions would be met at
  // that moment, and the report would come too early.
  ofOwner('grace');
  runInAction(() => bound.set(undefined));
  expect(account.assureBound).not.toHaveBeenCalled();
  ofOwner('ada');
  // Exactly one call, with the light's code: `when` runs its effect once and then stops watching.
  expect(account.assureBound.mock.calls).toEqual([[code]]);
  stop();
});
