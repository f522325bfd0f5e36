/*
 * Draws the tab with the user on top and tiles for voice control, help, manuals and settings
 * below. What appears depends on whether a cloud is configured and whether there are documents;
 * the settings tile is there in either case. The tab keeps no state of its own: it reads the
 * services while rendering and leaves the presses to handlers that open other pages.
 */
import { observer } from 'mobx-react-lite';
import { AccountStoreService } from '../../cloud/AccountStore';
import { Avatar } from '../../cloud/account/Avatar';
import { CloudClientService } from '../../cloud/CloudClient';
import { PressableArea } from '../../common/button/PressableArea';
import {
  CloudOffIcon,
  ForwardIcon,
  HelpIcon,
  ManualIcon,
  SettingsIcon,
  VoiceAssistantIcon,
} from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { Backdrop } from '../../common/picture/Backdrop';
import { hasDocuments, openDocument } from '../../common/webView/documents';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { openProfile } from '../openProfile';
import { appSettings, manuals } from '../pages';
import { openVoiceServices } from '../voice/openVoiceServices';
import styles from './MeTab.module.css';

/** Who uses the app, and everything that isn't a light. */
export const MeTab = observer(() => {
  // A missing configuration isn't the same as being signed out. Without a cloud there is nothing
  // to sign in to, so a notice takes the place of the user, and the tiles for voice control and
  // manuals are left out. Signed out with a cloud, all of them stay, and the top row invites to
  // sign in.
  const hasCloud = services.get(CloudClientService).config !== undefined;
  const navigator = services.get(NavigatorService);
  // Marks the settings tile, and the tile about the app on the settings page reads the same flag,
  // so the mark leads the user on to it.
  const { hasNewAppVersion } = services.get(AccountStoreService);
  return (
    <PageFrame topBar={null} background={<Backdrop />}>
      {hasCloud ? (
        <User />
      ) : (
        <div className={styles.guest}>
          <SettingsCard>
            <SettingsTile
              icon={CloudOffIcon}
              title={messages.noCloud}
              subtitle={messages.noCloudHint}
            />
          </SettingsCard>
        </div>
      )}
      {hasCloud && (
        <SettingsCard>
          <SettingsTile
            icon={VoiceAssistantIcon}
            title={messages.thirdPartyVoiceControl}
            onPress={() => void openVoiceServices()}
          />
        </SettingsCard>
      )}
      <SettingsCard>
        {hasDocuments() && (
          <SettingsTile
            icon={HelpIcon}
            title={messages.faq}
            onPress={() => openDocument('faq', messages.faq)}
          />
        )}
        {hasCloud && (
          <SettingsTile
            icon={ManualIcon}
            title={messages.productManuals}
            onPress={() => void navigator.open(manuals)}
          />
        )}
        <SettingsTile
          icon={SettingsIcon}
          title={messages.settings}
          news={hasNewAppVersion ? messages.newVersion : undefined}
          onPress={() => void navigator.open(appSettings)}
        />
      </SettingsCard>
    </PageFrame>
  );
});

/**
 * A component and observer of its own, so that a change of the name or address can redraw this row
 * without the rest of the tab.
 */
const User = observer(() => {
  const { user, signedInUid } = services.get(AccountStoreService);
  // Decided by the uid and not by user, which may be undefined even then: the optional reads below
  // leave the texts empty in that case, instead of asking a signed-in user to sign in.
  const isSignedIn = signedInUid !== undefined;
  // The whole row is one button for both states. It needs no choice here, because openProfile
  // looks at the uid itself when pressed.
  return (
    <PressableArea className={styles.user} onPress={openProfile}>
      <Avatar size={70} />
      <span className={styles.texts}>
        <span className={styles.name}>{isSignedIn ? user?.nickname : messages.clickToSignIn}</span>
        <span className={styles.details}>
          {isSignedIn ? user?.obscureEmail : messages.signInHint}
        </span>
      </span>
      <ForwardIcon className={styles.forward} aria-hidden="true" />
    </PressableArea>
  );
});
