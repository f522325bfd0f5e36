import { observer } from 'mobx-react-lite';
import { AccountStoreService } from '../../cloud/AccountStore';
import { Avatar } from '../../cloud/account/Avatar';
import { EditIcon, PictureIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { nickname } from '../pages';
import { changePicture } from './changePicture';

/** The user as the account shows them. */
export const ProfilePage = observer(() => (
  <PageFrame title={messages.personalInformation}>
    <SettingsCard>
      <SettingsTile
        icon={PictureIcon}
        title={messages.avatar}
        trailing={<Avatar size={40} />}
        onPress={() => void changePicture()}
      />
      <SettingsTile
        icon={EditIcon}
        title={messages.nickname}
        trailing={services.get(AccountStoreService).user?.nickname ?? ''}
        onPress={() => void services.get(NavigatorService).open(nickname)}
      />
    </SettingsCard>
  </PageFrame>
));
