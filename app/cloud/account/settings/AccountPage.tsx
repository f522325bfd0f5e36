import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { AccountStoreService } from '../../AccountStore';
import { changePassword } from '../../pages';
import styles from './AccountPage.module.css';
import { deleteAccount, signOut } from './leaveAccount';

/** The signed-in account, and the ways to change its password and to leave it. */
export const AccountPage = observer(() => {
  const { user } = services.get(AccountStoreService);
  const navigator = services.get(NavigatorService);
  return (
    <PageFrame title={messages.yourAccount}>
      <div className={styles.card}>
        <h2 className={styles.name}>{user?.nickname}</h2>
        <p className={styles.email}>{user?.obscureEmail}</p>
      </div>
      <div className={styles.actions}>
        <Button kind="secondary" onPress={() => navigator.open(changePassword)}>
          {messages.changePassword}
        </Button>
        <Button kind="secondary" onPress={signOut}>
          {messages.logOut}
        </Button>
        <Button kind="plain" className={styles.delete} onPress={deleteAccount}>
          {messages.deleteAccount}
        </Button>
      </div>
    </PageFrame>
  );
});
