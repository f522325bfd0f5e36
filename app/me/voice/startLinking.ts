import { showActionSheet } from '../../common/sheet/showActionSheet';
import { messages } from '../../l10n/messages';
import { browserAddress } from '../../platform/browserAddress';
import type { Settings } from '../../platform/Settings';
import { leaveApp } from '../../shell/pages/leaveApp';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { makeLinkState } from './linkState';
import { RETURN_PATH } from './returnLink';

const ALEXA = 'Amazon Alexa';
const APP_PATH = '/spa/skill-account-linking-consent';
const WEB_PATH = '/ap/oa';

/** Whether the settings name what Alexa has to be asked with. */
export function canLink(): boolean {
  const { alexaAppAddress, alexaWebAddress, alexaClientId } =
    services.get(PlatformService).settings;
  return Boolean(alexaAppAddress && alexaWebAddress && alexaClientId);
}

/** Leads to Alexa, which asks the user and sends them back with a link to this app. */
export const startLinking = (): Promise<void> =>
  showActionSheet(
    [
      { label: messages.yes, detail: messages.quickLink, onSelect: () => leaveFor('app') },
      {
        label: messages.notYet,
        detail: messages.linkWithAccount,
        onSelect: () => leaveFor('browser'),
      },
    ],
    { title: messages.isTheAppInstalled(ALEXA) },
  );

async function leaveFor(place: 'app' | 'browser'): Promise<void> {
  const { settings } = services.get(PlatformService);
  await leaveApp(browserAddress(linkAddress(place, settings, await makeLinkState())));
}

/** The return address stands in it as it is: Alexa compares it with the one that it knows. */
function linkAddress(place: 'app' | 'browser', settings: Settings, state: string): string {
  const { alexaAppAddress, alexaWebAddress, alexaClientId, alexaReturnAddress } = settings;
  const query = [
    `client_id=${alexaClientId}`,
    'scope=alexa::skills:account_linking',
    'skill_stage=live',
    'response_type=code',
    `redirect_uri=${alexaReturnAddress || location.origin + RETURN_PATH}`,
    `state=${encodeURIComponent(state)}`,
  ].join('&');
  return place === 'app'
    ? `${alexaAppAddress}${APP_PATH}?fragment=skill-account-linking-consent&${query}`
    : `${alexaWebAddress}${WEB_PATH}?${query}`;
}
