/*
 * Shows one voice service: its picture, a sentence to say to it and, if its tutorial is a web
 * address, a tile that opens it. For Alexa it also offers to link or unlink the account. The link
 * state lives in the shared AlexaLink and not here: the page watches it as a MobX observer, has it
 * asked for anew through useNews, and clears it through unlink. Linking only starts here, since
 * startLinking leads out of the app to Alexa.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ALEXA_PLATFORM } from '../../cloud/aiPlatforms';
import { Button } from '../../common/button/Button';
import { IconPatch } from '../../common/icon/IconPatch';
import { SuccessIcon, VoiceAssistantIcon } from '../../common/icon/icons';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { webView } from '../../common/pages';
import { isWebAddress, NetworkPicture } from '../../common/picture/NetworkPicture';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { OpenPage } from '../../shell/pages/OpenPage';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { services } from '../../shell/services';
import type { voiceService } from '../pages';
import { alexaLink } from './AlexaLink';
import { canLink, startLinking } from './startLinking';
import { textsOf } from './textsOf';
import styles from './VoiceServicePage.module.css';

/**
 * AlexaLink.unlink throws on a failed answer before it clears `linked`, so after a failure the
 * page still shows the account as linked and keeps its button for another try.
 */
const unlink = () =>
  withBusy(() => alexaLink().unlink(), {
    failure: messages.failedToUnlinkAmazonAlexa,
    success: messages.unlinkAmazonAlexaSuccessfully,
    canGiveUp: 'waiting',
  });

/** What to say to an assistant, and whether it may listen. */
export const VoiceServicePage = observer(({ service }: PropertiesOf<typeof voiceService>) => {
  const isAlexa = service.platform === ALEXA_PLATFORM;
  // `linked` is read while the observer renders, so a later answer from the cloud redraws title,
  // badge and buttons. For another service the && stops before the shared AlexaLink is touched.
  const isLinked = isAlexa && alexaLink().linked;
  // Called for other services too, since React needs the same hooks in each render; the flag is
  // checked inside the effect.
  useNews(usePage(), isAlexa);
  const { name, tutorial, sentence, fullStop } = textsOf(service);
  return (
    <PageFrame title={name}>
      <div className={styles.service}>
        <Centerpiece
          picture={
            <div className={styles.picture}>
              <NetworkPicture
                address={service.imageUrl}
                label=""
                fit="contain"
                fallback={<IconPatch icon={VoiceAssistantIcon} />}
              />
              {isLinked && <SuccessIcon className={styles.badge} aria-hidden="true" />}
            </div>
          }
          title={isLinked ? messages.nameLinked(name) : messages.linkToName(name)}
          hint={
            <>
              {messages.useNameToVoiceControl(name)}{' '}
              <q>
                <strong>{sentence}</strong>
              </q>
              {fullStop}
            </>
          }
          isAtTop
        />
        {isAlexa && canLink() && (
          <Button onPress={() => void startLinking()}>
            {isLinked ? messages.relink : messages.linkWithAccount}
          </Button>
        )}
        {isLinked && (
          <Button kind="plain" onPress={() => void unlink()}>
            {messages.unlink}
          </Button>
        )}
      </div>
      {isWebAddress(tutorial) && (
        <SettingsCard>
          <SettingsTile
            title={messages.tutorial}
            subtitle={messages.stepByStep}
            onPress={() =>
              void services.get(NavigatorService).open(webView, {
                webUrl: tutorial,
                webTitle: name,
                showCloseButton: false,
              })
            }
          />
        </SettingsCard>
      )}
    </PageFrame>
  );
});

/** The user may have linked or unlinked the account elsewhere, whenever they look here again. */
function useNews(page: OpenPage, isAlexa: boolean) {
  useEffect(() => {
    if (!isAlexa) return undefined;
    // What whileShown returns becomes the cleanup of the effect, so the watching ends with the
    // page.
    return whileShown(page, () => {
      // Not awaited: until the answer is there, the page shows what was known last.
      void alexaLink().queryEnabled();
      // Nothing to undo: a late answer goes to the shared AlexaLink, not to this page.
      return () => undefined;
    });
  }, [page, isAlexa]);
}
