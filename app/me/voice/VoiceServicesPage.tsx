/*
 * Lists the voice services that it is handed as `known`, and opens VoiceServicePage for the one
 * that is pressed. It doesn't ask the cloud for the list; openVoiceServices has done that before.
 * The link state of Alexa is the one thing fetched here, on the press, through the shared
 * AlexaLink that the next page reads.
 */
import { observer } from 'mobx-react-lite';
import { type AiPlatform, ALEXA_PLATFORM } from '../../cloud/aiPlatforms';
import { PressableArea } from '../../common/button/PressableArea';
import { CloudIcon, ForwardIcon, VoiceAssistantIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { NetworkPicture } from '../../common/picture/NetworkPicture';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { voiceService, type voiceServices } from '../pages';
import { alexaLink } from './AlexaLink';
import { textsOf } from './textsOf';
import styles from './VoiceServicesPage.module.css';

/** The assistants and services that can drive the user's lights. */
export const VoiceServicesPage = observer(({ known }: PropertiesOf<typeof voiceServices>) => (
  <PageFrame title={messages.thirdPartyVoiceControl}>
    <p className={styles.note}>
      <CloudIcon aria-hidden="true" />
      {messages.onlyForCloudConnectedDevices}
    </p>
    <ul className={styles.services}>
      {known.map((service) => (
        <li key={service.platform}>
          <PressableArea className={styles.service} onPress={() => void open(service)}>
            <span className={styles.picture}>
              <NetworkPicture
                address={service.imageUrl}
                label=""
                fit="contain"
                fallback={<VoiceAssistantIcon />}
              />
            </span>
            <span className={styles.name}>{textsOf(service).name}</span>
            <ForwardIcon className={styles.forward} aria-hidden="true" />
          </PressableArea>
        </li>
      ))}
    </ul>
  </PageFrame>
));

/**
 * AlexaLink starts with `linked` as false, so without this wait a linked account would first be
 * offered as one still to be linked. Other services have no such state and open at once.
 */
async function open(service: AiPlatform): Promise<void> {
  if (service.platform === ALEXA_PLATFORM) {
    const { done } = await withBusy(() => alexaLink().queryEnabled(), {
      text: messages.loading,
      canGiveUp: true,
    });
    // A cloud that doesn't answer isn't what stops here: queryEnabled then returns without
    // throwing, and the page opens with the last known state.
    if (!done) return;
  }
  void services.get(NavigatorService).open(voiceService, { service });
}
