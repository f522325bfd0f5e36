/*
 * Asks the cloud for a newer version and leads the user to it. The answer goes first to the
 * account store, whose flag drives the dot on the about page, and then to the user as a toast or a
 * prompt.
 */
import { AccountStoreService } from '../../cloud/AccountStore';
import { askForNewVersion } from '../../cloud/AppInfo';
import { CloudClientService } from '../../cloud/CloudClient';
import { unwrapCloudResult } from '../../cloud/CloudResponse';
import { showUpdatePrompt } from '../../common/dialog/showUpdatePrompt';
import { showToast } from '../../common/notice/toasts';
import { isWebAddress } from '../../common/picture/NetworkPicture';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';

/** Offers the newest version of the app, unless the user has it. */
export async function checkForAppUpdate(): Promise<void> {
  const asked = await withBusy(
    async () => unwrapCloudResult(await askForNewVersion(services.get(CloudClientService))),
    {
      text: messages.checkingForUpdates,
      failure: messages.unableToCheckAppUpdates,
      canGiveUp: true,
    },
  );
  // Without an answer, nothing new is known.
  if (!asked.done) return;
  const offer = asked.value;
  // Set before the prompt, so the dot stays if the user declines, and a dot left from earlier goes
  // once there is no offer.
  services.get(AccountStoreService).setHasNewAppVersion(offer !== undefined);
  if (!offer) {
    showToast(messages.noAppUpdatesAvailable, { position: 'bottom' });
    return;
  }
  const { versionName: version, releaseNotes, url } = offer;
  const answer = await showUpdatePrompt({ version, releaseNotes });
  // The address comes from the cloud and is opened only if it passes as a web address. With
  // `noopener`, the new page gets no handle on this window.
  if (answer === 'update' && isWebAddress(url)) window.open(url, '_blank', 'noopener');
}
