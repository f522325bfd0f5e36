import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { BluetoothOffIcon, WifiOffIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import styles from './BlockedNotice.module.css';
import { type BlockedSearch, scanHelp } from './scanHelp';
import { switchBluetoothOn } from './switchBluetoothOn';

/** Beside lights that can be found: there may be more. */
export const BlockedNotice = observer(({ search }: { search: BlockedSearch }) => {
  const { title, hint } = scanHelp(search);
  const Icon = search.kind === 'wifi' ? WifiOffIcon : BluetoothOffIcon;
  return (
    <div role="status" className={styles.notice}>
      <Icon aria-hidden="true" />
      <p>
        <strong>{title}</strong>
        {hint}
      </p>
      {search.kind === 'ble' && (
        <Button kind="plain" isCompact onPress={() => void switchBluetoothOn()}>
          {search.obstacle === 'off' ? messages.turnOn : messages.allowAccess}
        </Button>
      )}
    </div>
  );
});
