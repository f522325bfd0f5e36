import { expect, test, vi } from 'vitest';
import { showInfoToast } from '../../../common/notice/toasts';
import { NavigatorService } from '../../../shell/Navigator';
import { PageStackModel } from '../../../shell/pages/PageStackModel';
import { homePage } from '../../../shell/pages/page';
import { emptyRoutes } from '../../../shell/pages/pagesFixture';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStoreService } from '../../AccountStore';
import { connectedApp, EMAIL, PASSWORD } from '../../cloudFixture';
import { deleteAccount } from './leaveAccount';
import { ReleaseLightsService } from './releaseLights';

vi.mock('../../../common/dialog/showConfirmDialog', () => ({
  showConfirmDialog: async () => true,
}));
vi.mock('../../../common/notice/toasts', () => ({
  showInfoToast: vi.fn(),
  showErrorToast: vi.fn(),
}));

test('only who has deleted the account sets its lights free, not who is merely signed out', async () => {
  const { cloud, account, api } = await connectedApp();
  const releaseLights = vi.fn(async () => ['Shelf']);
  services.register(AccountApiService, () => api);
  services.register(AccountStoreService, () => account);
  services.register(NavigatorService, () => new PageStackModel(emptyRoutes(homePage)));
  services.register(ReleaseLightsService, () => async () => releaseLights);
  cloud.addAccount(EMAIL, PASSWORD);

  for (const text of ['{"code":10009}', '{"code":10004}']) {
    await api.signIn(EMAIL, PASSWORD);
    cloud.troubleAt.set('/user/delete', { kind: 'garbled', text });
    await deleteAccount();
  }
  expect(account.user).toBeUndefined();
  expect(releaseLights).not.toHaveBeenCalled();

  cloud.troubleAt.clear();
  await api.signIn(EMAIL, PASSWORD);
  await deleteAccount();
  expect(cloud.accounts.size).toBe(0);
  expect(releaseLights).toHaveBeenCalledOnce();
  expect(showInfoToast).toHaveBeenLastCalledWith(expect.stringContaining('Shelf'));
});
