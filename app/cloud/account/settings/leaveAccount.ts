import { logError } from '../../../base/log';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { showInfoToast } from '../../../common/notice/toasts';
import { withBusy } from '../../../common/waiting/withBusy';
import { listText } from '../../../l10n/listText';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStoreService } from '../../AccountStore';
import { CloudCode, type CloudResponse, unwrapCloudResult } from '../../CloudResponse';
import { HomeAccountService } from '../../HomeAccount';
import { ReleaseLightsService } from './releaseLights';
import { ShareNetworkService } from './shareNetwork';

export async function signOut(): Promise<void> {
  const confirmed = await showConfirmDialog({
    title: messages.confirmLogOut,
    content: messages.logOutHint,
    confirmText: messages.logOut,
    dismissible: true,
  });
  if (!confirmed) return;
  const home = services.get(HomeAccountService);
  const { signedInUid } = services.get(AccountStoreService);
  const { done } = await withBusy(
    async ({ signal }) => {
      // The account's devices leave the phone: now is the time to tell it of the last changes.
      await home.sync().catch((error: unknown) => logError('HomeAccount', error));
      await services.get(ShareNetworkService)();
      signal.throwIfAborted();
      assureLeft(await services.get(AccountApiService).signOut());
    },
    { text: messages.loggingOut, failure: messages.failedToRequest, canGiveUp: 'waiting' },
  );
  if (done && !isSomebodyElse(signedInUid)) await leave(messages.signedOutSuccessfully);
}

export async function deleteAccount(): Promise<void> {
  const confirmed = await confirmLoss({
    content: messages.confirmDeleteAccount,
    dismissible: true,
  });
  if (!confirmed) return;
  const uid = services.get(AccountStoreService).signedInUid;
  const text = messages.deletingAccount;
  const deleted = await withBusy(
    async ({ signal }) => {
      const releaseLights = await services.get(ReleaseLightsService)();
      signal.throwIfAborted();
      const response = await services.get(AccountApiService).deleteUser();
      assureLeft(response);
      // Whose session has ended reads so on the page that has opened. They may still have the account, and its lights.
      return response.code === CloudCode.success ? releaseLights : undefined;
    },
    { text, failure: messages.failedToRequest, canGiveUp: 'waiting' },
  );
  if (!deleted.done || !deleted.value || isSomebodyElse(uid)) return;
  // The user's other phones ask for it, and hear that it is gone.
  if (uid) services.get(PlatformService).otherPhones?.tellChanged(uid);
  const released = await withBusy(deleted.value, { text });
  const left = released.done ? released.value : [];
  await services.get(HomeAccountService).forgetUser();
  await services.get(AccountStoreService).clearLastAccount();
  await leave(
    left.length > 0
      ? messages.notToldToLeaveMesh(listText(left))
      : messages.accountDeletedSuccessfully,
  );
}

/** The cloud may answer long after its user has given up, and left by another try. */
function isSomebodyElse(uid: string | undefined): boolean {
  const { user } = services.get(AccountStoreService);
  return user !== undefined && user.uid !== uid;
}

/** An account that the cloud no longer knows has left the phone with its answer. */
function assureLeft(response: CloudResponse): void {
  if (services.get(AccountStoreService).user) unwrapCloudResult(response);
}

/** The home page then asks who uses the app. Nobody waits until the phone has forgotten the account. */
async function leave(farewell: string): Promise<void> {
  const account = services.get(AccountStoreService);
  services.get(NavigatorService).popToHome();
  const isForgotten = account.user && account.clearAccount();
  showInfoToast(farewell);
  await isForgotten;
}
