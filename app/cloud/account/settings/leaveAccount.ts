import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { showInfoToast } from '../../../common/notice/toasts';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import { logError } from '../../../shell/log';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStoreService } from '../../AccountStore';
import { unwrapCloudResult } from '../../CloudResponse';
import { HomeAccountService } from '../../HomeAccount';

export async function signOut(): Promise<void> {
  const confirmed = await showConfirmDialog({
    content: messages.confirmLogOut,
    confirmText: messages.logOut,
    dismissible: true,
  });
  if (!confirmed) return;
  const home = services.get(HomeAccountService);
  const { done } = await withBusy(
    async () => {
      // The account's devices leave the phone: now is the time to tell it of the last changes.
      await home.sync().catch((error: unknown) => logError('HomeAccount', error));
      unwrapCloudResult(await services.get(AccountApiService).signOut());
    },
    { text: messages.loggingOut, failure: messages.failedToRequest },
  );
  if (done) await leave(messages.signedOutSuccessfully);
}

export async function deleteAccount(): Promise<void> {
  const confirmed = await showConfirmDialog({
    content: messages.confirmDeleteAccount,
    confirmText: messages.deleteAccount,
    confirmColor: 'danger',
    dismissible: true,
  });
  if (!confirmed) return;
  const { done } = await withBusy(
    async () => unwrapCloudResult(await services.get(AccountApiService).deleteUser()),
    { text: messages.deletingAccount, failure: messages.failedToRequest },
  );
  if (!done) return;
  await services.get(AccountStoreService).clearLastAccount();
  await leave(messages.accountDeletedSuccessfully);
}

/** The home page then asks who uses the app. */
async function leave(farewell: string): Promise<void> {
  await services.get(AccountStoreService).clearAccount();
  services.get(NavigatorService).popToHome();
  showInfoToast(farewell);
}
