import { observer } from 'mobx-react-lite';
import { AccountStoreService } from '../../cloud/AccountStore';
import { accountPaths } from '../../cloud/account/accountPaths';
import { openSignIn } from '../../cloud/account/openSignIn';
import { CloudClientService } from '../../cloud/CloudClient';
import { ProfilePictureService } from '../../cloud/ProfilePicture';
import { PressableArea } from '../../common/button/PressableArea';
import { UserIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import styles from './AccountButton.module.css';

/** Who uses the app; leads to the account, or to one. Without a cloud there is nothing to have. */
export const AccountButton = observer(() => {
  if (!services.get(CloudClientService).config) return null;
  const { user, signedInUid } = services.get(AccountStoreService);
  const picture = services.get(ProfilePictureService).url;
  const navigator = services.get(NavigatorService);
  const isSignedIn = signedInUid !== undefined;
  return (
    <PressableArea
      className={styles.button}
      onPress={() => {
        if (isSignedIn) void navigator.push(accountPaths.account);
        else openSignIn(navigator);
      }}
    >
      <span className={styles.picture} aria-hidden="true">
        {picture ? <img src={picture} alt="" /> : <UserIcon />}
      </span>
      <span className={styles.name}>
        {isSignedIn ? (user?.nickname ?? messages.yourAccount) : messages.clickToSignIn}
      </span>
    </PressableArea>
  );
});
