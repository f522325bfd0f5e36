/*
 * Shows what an account is good for and offers two ways on: as a guest, or to the sign-up page.
 * The features are plain data drawn through one template. The guest's way changes the account
 * store and then goes home, whereas the other opens a page on top of this one and leaves the store
 * alone.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { CloudIcon, VoiceAssistantIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { AccountStoreService } from '../../AccountStore';
import { signUp } from '../../pages';
import { AccountStep } from '../AccountStep';
import styles from './NoAccountPage.module.css';

/** Tells what an account adds, and leads on with or without one. */
export const NoAccountPage = observer(() => {
  const navigator = services.get(NavigatorService);
  // The title doubles as the React key below, so no two entries may share one.
  const features = [
    {
      Icon: CloudIcon,
      title: messages.dataSynchronization,
      text: messages.afterRegistrationDeviceDataUploaded,
    },
    {
      Icon: VoiceAssistantIcon,
      title: messages.thirdPartyVoiceControl,
      text: messages.accessOtherThirdPartyVoiceAssistants,
    },
  ];

  // Goes home only once the store has the guest; earlier, the home page could still find nobody
  // and ask who uses the app. If the store rejects, this page stays open.
  async function continueAsGuest(): Promise<void> {
    await services.get(AccountStoreService).signInAsGuest();
    navigator.popToHome();
  }

  return (
    <PageFrame>
      <AccountStep
        title={messages.noAccountMode}
        text={messages.withoutAccountFunctionsUnavailable}
      >
        {features.map(({ Icon, title, text }) => (
          <div key={title} className={styles.feature}>
            <span className={styles.picture}>
              <Icon aria-hidden="true" />
            </span>
            <div>
              <h2 className={styles.title}>{title}</h2>
              <p className={styles.text}>{text}</p>
            </div>
          </div>
        ))}
        <Button onPress={continueAsGuest}>{messages.signInWithoutAccount}</Button>
        <Button kind="secondary" onPress={() => navigator.open(signUp)}>
          {messages.createAnAccount}
        </Button>
      </AccountStep>
    </PageFrame>
  );
});
