import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { showErrorToast, showInfoToast } from '../../../common/notice/toasts';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStoreService } from '../../AccountStore';
import { CloudCode, type CloudResponse } from '../../CloudResponse';
import { HomeAccountService } from '../../HomeAccount';
import { underLoading } from '../underLoading';

export async function signOut(): Promise<void> {
  const confirmed = await showConfirmDialog({
    content: messages.confirmLogOut,
    confirmText: messages.logOut,
    dismissible: true,
  });
  if (!confirmed) return;
  const home = services.get(HomeAccountService);
  const answer = await underLoading(async () => {
    // The account's devices leave the phone; what it doesn't know yet would be lost.
    await home.sync();
    return services.get(AccountApiService).signOut();
  }, messages.loggingOut);
  await leave(answer, messages.signedOutSuccessfully);
}

export async function deleteAccount(): Promise<void> {
  const confirmed = await showConfirmDialog({
    content: messages.confirmDeleteAccount,
    confirmText: messages.deleteAccount,
    confirmColor: 'danger',
    dismissible: true,
  });
  if (!confirmed) return;
  const answer = await underLoading(
    () => services.get(AccountApiService).deleteUser(),
    messages.deletingAccount,
  );
  if (answer.code === CloudCode.success) await services.get(AccountStoreService).clearLastAccount();
  await leave(answer, messages.accountDeletedSuccessfully);
}

/** The home page then asks who uses the app. */
async function leave({ code, desc }: CloudResponse, done: string): Promise<void> {
  if (code !== CloudCode.success) {
    showErrorToast(desc ?? messages.failedToRequest);
    return;
  }
  await services.get(AccountStoreService).clearAccount();
  services.get(NavigatorService).popToHome();
  showInfoToast(done);
}
