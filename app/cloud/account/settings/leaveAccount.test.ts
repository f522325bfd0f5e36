/*
 * Tests the two ways out of an account, deletion and sign-out, against the fixture's cloud and
 * account store. Dialog and toasts are mocked, the other services registered by each test before
 * it acts, because leaveAccount looks them up while it runs. The first test sets refused deletions
 * against one that succeeds, and the second watches the order of steps.
 */
import { expect, test, vi } from 'vitest';
import { pause } from '../../../base/waiting';
import { showInfoToast } from '../../../common/notice/toasts';
import type { OtherPhones } from '../../../platform/OtherPhones';
import { NavigatorService } from '../../../shell/Navigator';
import { PageStackModel } from '../../../shell/pages/PageStackModel';
import { homePage } from '../../../shell/pages/page';
import { emptyRoutes } from '../../../shell/pages/pagesFixture';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStoreService } from '../../AccountStore';
import { connectedApp, EMAIL, PASSWORD } from '../../cloudFixture';
import { type HomeAccount, HomeAccountService } from '../../HomeAccount';
import { deleteAccount, signOut } from './leaveAccount';
import { ReleaseLightsService } from './releaseLights';
import { ShareNetworkService } from './shareNetwork';

// The answer is yes without a dialog, so that neither test stops at the question.
vi.mock('../../../common/dialog/showConfirmDialog', () => ({
  showConfirmDialog: async () => true,
}));
vi.mock('../../../common/notice/toasts', () => ({
  showInfoToast: vi.fn(),
  showErrorToast: vi.fn(),
}));

test('only who has deleted the account sets its lights free, not who is merely signed out', async () => {
  const { cloud, account, api, platform } = await connectedApp();
  // Reports one light that couldn't be told, whose name the farewell then has to contain.
  const releaseLights = vi.fn(async () => ['Shelf']);
  const tellChanged = vi.fn();
  // Has only the method that deleteAccount() calls; the cast stands in for the rest.
  const otherPhones = { tellChanged } as unknown as OtherPhones;
  services.register(PlatformService, () => ({ ...platform, otherPhones }));
  services.register(AccountApiService, () => api);
  services.register(AccountStoreService, () => account);
  services.register(NavigatorService, () => new PageStackModel(emptyRoutes(homePage)));
  // The service is a loader that gives the function. Loading happens before the cloud is asked, so
  // it must not count as a call of releaseLights itself.
  services.register(ReleaseLightsService, () => async () => releaseLights);
  const forgetUser = vi.fn();
  services.register(HomeAccountService, () => ({ forgetUser }) as unknown as HomeAccount);
  cloud.addAccount(EMAIL, PASSWORD);

  // Neither answer is a success, yet the user is gone from the store after it; hence the new
  // sign-in in each round.
  for (const text of ['{"code":10009}', '{"code":10004}']) {
    await api.signIn(EMAIL, PASSWORD);
    cloud.troubleAt.set('/user/delete', { kind: 'garbled', text });
    await deleteAccount();
  }
  expect(account.user).toBeUndefined();
  expect(releaseLights).not.toHaveBeenCalled();
  expect(forgetUser).not.toHaveBeenCalled();
  expect(tellChanged).not.toHaveBeenCalled();
  // Nobody reads that an account is deleted which is still there.
  expect(showInfoToast).not.toHaveBeenCalled();

  cloud.troubleAt.clear();
  await api.signIn(EMAIL, PASSWORD);
  // Read before the deletion, which empties the store.
  const uid = account.signedInUid;
  await deleteAccount();
  expect(cloud.accounts.size).toBe(0);
  expect(releaseLights).toHaveBeenCalledOnce();
  expect(forgetUser).toHaveBeenCalledOnce();
  // The user's other phones ask the account, and learn that it is gone.
  expect(tellChanged.mock.calls).toEqual([[uid]]);
  expect(showInfoToast).toHaveBeenLastCalledWith(expect.stringContaining('Shelf'));
});

test('who signs out has the account hear of the mesh network first', async () => {
  const { cloud, account, api } = await connectedApp();
  let heardFrom: string | undefined;
  services.register(AccountApiService, () => api);
  services.register(AccountStoreService, () => account);
  services.register(NavigatorService, () => new PageStackModel(emptyRoutes(homePage)));
  // sync() has to return a promise, since signOut() chains a catch to it.
  const home = { sync: async () => undefined } as unknown as HomeAccount;
  services.register(HomeAccountService, () => home);
  // The pause gives sign-out time to overtake: if signOut() didn't wait for this service, the uid
  // could be gone when it is read.
  services.register(ShareNetworkService, () => async () => {
    await pause(20);
    heardFrom = account.signedInUid;
  });
  cloud.addAccount(EMAIL, PASSWORD);
  await api.signIn(EMAIL, PASSWORD);
  const uid = account.signedInUid;
  await signOut();
  expect(heardFrom).toBe(uid);
  expect(account.user).toBeUndefined();
});
