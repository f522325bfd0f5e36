import { observer } from 'mobx-react-lite';
import { AccountStoreService } from '../../cloud/AccountStore';
import { Logo } from '../../cloud/account/signIn/Logo';
import { CloudClientService } from '../../cloud/CloudClient';
import { Button } from '../../common/button/Button';
import { NewsDot } from '../../common/notice/NewsDot';
import { PageFrame } from '../../common/page/PageFrame';
import { languageNames } from '../../l10n/languageNames';
import { messages } from '../../l10n/messages';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import styles from './AboutPage.module.css';
import { checkForAppUpdate } from './checkForAppUpdate';

/** Which version of the app this is, and whether there is a newer one. */
export const AboutPage = observer(() => (
  <PageFrame title={messages.aboutApp}>
    <div className={styles.content}>
      <Logo />
      <p className={styles.version}>
        {messages.versionWithNumber(services.get(PlatformService).phone.appVersion)}
      </p>
      {services.get(CloudClientService).config && (
        <Button kind="secondary" isCompact onPress={() => void checkForAppUpdate()}>
          {messages.checkUpdate}
          {services.get(AccountStoreService).hasNewAppVersion && ' '}
          {services.get(AccountStoreService).hasNewAppVersion && (
            <NewsDot label={messages.newVersion} />
          )}
        </Button>
      )}
      <ul className={styles.languages}>
        {languageNames().map(({ tag, name }) => (
          <li key={tag} lang={tag}>
            {name}
          </li>
        ))}
      </ul>
    </div>
  </PageFrame>
));
