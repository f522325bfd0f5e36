import { observer } from 'mobx-react-lite';
import { AccountStoreService } from '../../cloud/AccountStore';
import { signOut } from '../../cloud/account/settings/leaveAccount';
import { yourAccount } from '../../cloud/pages';
import { Switch } from '../../common/choice/Switch';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { messages } from '../../l10n/messages';
import { opensLastLight } from '../../light/connect/rememberTarget';
import { logError } from '../../shell/log';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { hasDocuments } from '../documents';
import { about, privacy, profile } from '../pages';

/** What the app does by itself, and the ways to the account. */
export const AppSettingsPage = observer(() => {
  const { signedInUid, hasNewAppVersion } = services.get(AccountStoreService);
  const navigator = services.get(NavigatorService);
  const isSignedIn = signedInUid !== undefined;
  return (
    <PageFrame title={messages.settings}>
      {isSignedIn && (
        <SettingsCard>
          <SettingsTile
            title={messages.personalInformation}
            onPress={() => void navigator.open(profile)}
          />
          <SettingsTile title={messages.account} onPress={() => void navigator.open(yourAccount)} />
        </SettingsCard>
      )}
      <SettingsCard>
        <SettingsTile
          title={messages.autoConnect}
          subtitle={messages.opensLastLight}
          trailing={
            <Switch
              label={messages.autoConnect}
              isSelected={opensLastLight.get()}
              onChange={(isOn) => {
                opensLastLight.set(isOn).catch((error) => logError('AppSettings', error));
              }}
            />
          }
        />
      </SettingsCard>
      <SettingsCard>
        {hasDocuments() && (
          <SettingsTile title={messages.privacy} onPress={() => void navigator.open(privacy)} />
        )}
        <SettingsTile
          title={messages.aboutApp}
          news={hasNewAppVersion ? messages.newVersion : undefined}
          onPress={() => void navigator.open(about)}
        />
      </SettingsCard>
      {isSignedIn && (
        <SettingsCard>
          <SettingsTile title={messages.logOut} isDanger onPress={() => void signOut()} />
        </SettingsCard>
      )}
    </PageFrame>
  );
});
