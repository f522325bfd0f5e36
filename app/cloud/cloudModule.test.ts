/*
 * Checks what the cloud module does when users come, go and change, with the store and cloud
 * modules set up on a real page stack but no page drawn. start() does what the app does at its
 * beginning, and the tests then act through the services and look at the account, the current path
 * and the devices. As no sign-in page runs, the tests sign in through the API and take that page
 * off the stack themselves.
 */
import { expect, test, vi } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import { Emitter } from '../base/Emitter';
import type { News, OtherPhones } from '../platform/OtherPhones';
import { NavigatorService } from '../shell/Navigator';
import { PageStackModel } from '../shell/pages/PageStackModel';
import { homePage } from '../shell/pages/page';
import { PlatformService } from '../shell/platform';
import { Preferences, PreferencesService } from '../shell/preferences';
import { Services } from '../shell/services';
import { DeviceRepositoryService } from '../store/DeviceRepository';
import { storeModule } from '../store/storeModule';
import { AccountApiService } from './AccountApi';
import { AccountStoreService } from './AccountStore';
import { accountRoutes } from './account/accountRoutes';
import { connectedApp, EMAIL, PASSWORD } from './cloudFixture';
import { cloudModule } from './cloudModule';
import { HomeAccountService } from './HomeAccount';
import { noAccount } from './pages';

async function start(platform = testPlatform()) {
  const services = new Services();
  const preferences = await Preferences.load(platform.preferences);
  const navigator = new PageStackModel(accountRoutes);
  services.register(PlatformService, () => platform);
  services.register(PreferencesService, () => preferences);
  services.register(NavigatorService, () => navigator);
  // One after the other and in this order, because the cloud module uses the repositories of the
  // store while it is set up.
  for (const { setUp } of [storeModule, cloudModule]) await setUp?.(services);
  void navigator.open(homePage);
  return { services, navigator, account: services.get(AccountStoreService) };
}

test('without a cloud nobody is asked who he is', async () => {
  const { navigator, account } = await start();
  expect(navigator.currentPath).toBe('/home');
  expect(account.user?.isGuest).toBe(true);
});

test('a user whom the cloud no longer knows is asked again, and his devices are gone', async () => {
  const { cloud, platform } = await connectedApp();
  const { services, navigator, account } = await start(platform);
  expect(navigator.currentPath).toBe('/auth/signIn');

  // Puts the account straight into the cloud, without the code and password steps.
  cloud.addAccount(EMAIL, PASSWORD);
  await services.get(AccountApiService).signIn(EMAIL, PASSWORD);
  navigator.pop();
  const device = { code: '514D0012A1B2C3D4E5F6', name: 'Shelf', model: 18 };
  await services.get(HomeAccountService).addDevice(device);
  // The phone still holds its tokens, but the cloud has nobody to match them, so the next sync
  // finds the account invalid.
  cloud.accounts.clear();
  await services.get(HomeAccountService).sync();

  expect(account.user).toBeUndefined();
  expect(navigator.currentPath).toBe('/auth/signIn');
  // Polled, because the devices are removed by the account's event handler, for which sync()
  // doesn't wait.
  await expect.poll(() => services.get(DeviceRepositoryService).devices).toEqual([]);
});

test('after a session has ended, its user goes on where they were, and anybody else begins at home', async () => {
  const { cloud, platform } = await connectedApp();
  const { services, navigator, account } = await start(platform);
  const [api, home] = [services.get(AccountApiService), services.get(HomeAccountService)];
  cloud.addAccount(EMAIL, PASSWORD);
  cloud.addAccount('grace@example.com', PASSWORD);
  await api.signIn(EMAIL, PASSWORD);
  await home.sync();
  navigator.popToHome();
  // A page that says something of the first user's home.
  void navigator.open(noAccount);

  // The order matters: Ada returns first and finds her page still open, then Grace comes to a
  // phone that was Ada's and has to start at home.
  for (const [email, path] of [
    [EMAIL, noAccount.path],
    ['grace@example.com', '/home'],
  ] as const) {
    // Only the sessions end. The accounts stay, so the same password works again.
    for (const { sessions } of cloud.accounts.values()) sessions.length = 0;
    await home.sync();
    expect([account.user, navigator.currentPath]).toEqual([undefined, '/auth/signIn']);
    await api.signIn(email, PASSWORD);
    // Removes just the sign-in page, so the path below shows whether the module has closed the
    // earlier pages.
    navigator.popWhile((each) => each === '/auth/signIn');
    expect(navigator.currentPath).toBe(path);
  }
});

test('what another phone tells the account is fetched at once, but not with every word of it', async () => {
  const changed = new Emitter<News>();
  // on is passed by itself and would lose its emitter without bind.
  const otherPhones = { introduce: vi.fn(), onChanged: changed.on.bind(changed) };
  const platform = { ...testPlatform(), otherPhones: otherPhones as unknown as OtherPhones };
  const { services, account } = await start(platform);
  const user = { uid: 'ada', nickname: 'Ada', isGuest: false };
  await account.saveSignedInUser('ada@example.com', { user, tokens: { token: 'token' } });
  const sync = vi.spyOn(services.get(HomeAccountService), 'sync').mockResolvedValue();
  changed.emit({ id: 'grace', asked: [], crossed: [] });
  expect(sync).not.toHaveBeenCalled();
  // All 50 arrive before any sync can settle, so two calls show that they were gathered instead of
  // each starting its own.
  for (let count = 0; count < 50; count += 1) changed.emit({ id: 'ada', asked: [], crossed: [] });
  await expect.poll(() => sync.mock.calls.length).toBe(2);
});
