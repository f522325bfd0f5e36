import { observer } from 'mobx-react-lite';
import { DeleteIcon, EmailIcon, PasswordIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { AccountStoreService } from '../../AccountStore';
import { changePassword } from '../../pages';
import { deleteAccount } from './leaveAccount';

/** The signed-in account: its address, its password, its end. */
export const AccountPage = observer(() => (
  <PageFrame title={messages.yourAccount}>
    <SettingsCard>
      <SettingsTile
        icon={EmailIcon}
        title={messages.email}
        trailing={services.get(AccountStoreService).user?.obscureEmail ?? ''}
      />
      <SettingsTile
        icon={PasswordIcon}
        title={messages.changePassword}
        onPress={() => void services.get(NavigatorService).open(changePassword)}
      />
    </SettingsCard>
    <SettingsCard>
      <SettingsTile
        icon={DeleteIcon}
        title={messages.deleteAccount}
        isDanger
        onPress={() => void deleteAccount()}
      />
    </SettingsCard>
  </PageFrame>
));
