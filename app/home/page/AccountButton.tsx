import { observer } from 'mobx-react-lite';
import { AccountStoreService } from '../../cloud/AccountStore';
import { Avatar } from '../../cloud/account/Avatar';
import { CloudClientService } from '../../cloud/CloudClient';
import { PressableArea } from '../../common/button/PressableArea';
import { messages } from '../../l10n/firstMessages';
import { services } from '../../shell/services';
import styles from './AccountButton.module.css';
import { useHome } from './HomeContext';

/**
 * Shows who uses the app, and leads to their account, or to signing in. Without a cloud, there is no account to be
 * had.
 */
export const AccountButton = observer(() => {
  const { openAccount } = useHome();
  if (!openAccount || !services.get(CloudClientService).config) return null;
  const { user, signedInUid } = services.get(AccountStoreService);
  return (
    <PressableArea className={styles.button} onPress={openAccount}>
      <Avatar size={34} />
      <span className={styles.name}>
        {signedInUid === undefined
          ? messages.clickToSignIn
          : (user?.nickname ?? messages.yourAccount)}
      </span>
    </PressableArea>
  );
});
