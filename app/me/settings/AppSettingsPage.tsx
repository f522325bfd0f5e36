/*
 * Lists the settings in cards and opens the pages behind them. The cards about the account depend
 * on whether someone is signed in, the privacy tile on whether there are documents. The switch
 * reads and writes opensLastLight directly, without a save step. The sign-in state is held as a
 * local copy, so that the cards don't change while the page is leaving.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { AccountStoreService } from '../../cloud/AccountStore';
import { signOut } from '../../cloud/account/settings/leaveAccount';
import { yourAccount } from '../../cloud/pages';
import { Switch } from '../../common/choice/Switch';
import {
  InfoIcon,
  LightIcon,
  LockedIcon,
  LogOutIcon,
  ProfileIcon,
  UserIcon,
} from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { hasDocuments } from '../../common/webView/documents';
import { messages } from '../../l10n/messages';
import { opensLastLight } from '../../light/connect/rememberTarget';
import { NavigatorService } from '../../shell/Navigator';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { about, privacy, profile } from '../pages';

/** What the app does by itself, and the ways to the account. */
export const AppSettingsPage = observer(() => {
  // Taken during rendering, inside the observer, so that MobX can tie this page to the values it
  // reads. Taken once outside the component, they would stay as they were at start-up.
  const { signedInUid, hasNewAppVersion } = services.get(AccountStoreService);
  const navigator = services.get(NavigatorService);
  // Follows the store only while this page is on top. If the uid goes away when the page no longer
  // is, this stays true and both account cards remain to the end. On top, the line below sets the
  // state during rendering; React then renders again at once, and as both sides now agree, it
  // doesn't repeat.
  const [isSignedIn, setSignedIn] = useState(signedInUid !== undefined);
  // Not while the page closes: after signing out, half of it would vanish before people's eyes.
  if (usePage().onTop && isSignedIn !== (signedInUid !== undefined)) setSignedIn(!isSignedIn);
  // Both account cards have to go by the copy and not by signedInUid, or they would vanish during
  // the closing after all.
  return (
    <PageFrame title={messages.settings}>
      {isSignedIn && (
        <SettingsCard>
          <SettingsTile
            icon={ProfileIcon}
            title={messages.personalInformation}
            onPress={() => void navigator.open(profile)}
          />
          <SettingsTile
            icon={UserIcon}
            title={messages.account}
            onPress={() => void navigator.open(yourAccount)}
          />
        </SettingsCard>
      )}
      <SettingsCard>
        <SettingsTile
          icon={LightIcon}
          title={messages.autoConnect}
          subtitle={messages.opensLastLight}
          trailing={
            <Switch
              label={messages.autoConnect}
              isSelected={opensLastLight.get()}
              onChange={(isOn) => opensLastLight.keep(isOn)}
            />
          }
        />
      </SettingsCard>
      <SettingsCard>
        {hasDocuments() && (
          <SettingsTile
            icon={LockedIcon}
            title={messages.privacy}
            onPress={() => void navigator.open(privacy)}
          />
        )}
        <SettingsTile
          icon={InfoIcon}
          title={messages.aboutApp}
          news={hasNewAppVersion ? messages.newVersion : undefined}
          onPress={() => void navigator.open(about)}
        />
      </SettingsCard>
      {isSignedIn && (
        <SettingsCard>
          <SettingsTile
            icon={LogOutIcon}
            title={messages.logOut}
            isDanger
            onPress={() => void signOut()}
          />
        </SettingsCard>
      )}
    </PageFrame>
  );
});
