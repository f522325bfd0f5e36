/*
 * Asks the cloud for the voice services and opens their page with the answer. Without a signed-in
 * user it stops at a toast before any request, and an empty list ends in a toast too.
 */
import { AccountStoreService } from '../../cloud/AccountStore';
import { askForAiPlatforms } from '../../cloud/aiPlatforms';
import { CloudClientService } from '../../cloud/CloudClient';
import { answerOf } from '../../cloud/CloudResponse';
import { showInfoToast } from '../../common/notice/toasts';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { voiceServices } from '../pages';

/** Assistants reach lights through the user's account. */
export async function openVoiceServices(): Promise<void> {
  if (services.get(AccountStoreService).signedInUid === undefined) {
    showInfoToast(messages.featureRequiresLogin);
    return;
  }
  const navigator = services.get(NavigatorService);
  // Taken before the wait, to tell afterwards whether the user is still on the same page.
  const { currentPath } = navigator;
  const asked = await withBusy(
    () => answerOf(askForAiPlatforms(services.get(CloudClientService))),
    {
      text: messages.loading,
      failure: messages.requestFailed,
      canGiveUp: true,
    },
  );
  // The session may have ended meanwhile: nothing stands above the page that asks to sign in.
  if (!asked.done || navigator.currentPath !== currentPath) return;
  // An answer without a list counts as an empty one.
  const known = asked.value.detailedPlatforms ?? [];
  if (known.length > 0) void navigator.open(voiceServices, { known });
  else showInfoToast(messages.noVoiceServicesYet);
}
