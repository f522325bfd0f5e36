import { ALEXA_PLATFORM, askForAiPlatforms } from '../../cloud/aiPlatforms';
import { CloudClientService } from '../../cloud/CloudClient';
import { payloadOf } from '../../cloud/CloudResponse';
import { showErrorToast } from '../../common/notice/toasts';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { homePage } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { voiceService } from '../pages';
import { alexaLink } from './AlexaLink';
import { takeLinkState } from './linkState';

/** The user comes back from Alexa. A link that this app hasn't asked for does nothing at all. */
export async function finishLinking(answer: URLSearchParams): Promise<void> {
  if (!(await takeLinkState(answer.get('state')))) return;
  const code = answer.get('code');
  if (code && !answer.has('error')) {
    await withBusy(() => alexaLink().link(code, answer.get('fromWeb') === 'true'), {
      text: messages.linkingToAmazonAlexa,
      failure: messages.failedToLinkAmazonAlexa,
      success: messages.linkedToAmazonAlexa,
      canGiveUp: 'waiting',
    });
  } else {
    showErrorToast(messages.failedToLinkAmazonAlexa);
    // A user who refuses to link once more is still linked.
    await alexaLink().queryEnabled();
  }
  const known = payloadOf(await askForAiPlatforms(services.get(CloudClientService)));
  const service = known?.detailedPlatforms?.find(({ platform }) => platform === ALEXA_PLATFORM);
  // The user may have gone on, or has to sign in anew.
  const navigator = services.get(NavigatorService);
  if (service && navigator.currentPath === homePage.path) {
    void navigator.open(voiceService, { service });
  }
}
