/*
 * Shows one search that the phone holds back, as a status with an icon, a title and a hint.
 * `scanHelp` gives a next step for Bluetooth but none for Wi-Fi, so only the former gets a button,
 * which runs `switchBluetoothOn`.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { BluetoothOffIcon, WifiOffIcon } from '../../common/icon/icons';
import styles from './BlockedNotice.module.css';
import { type BlockedSearch, scanHelp } from './scanHelp';

/** Beside lights that can be found: there may be more. */
export const BlockedNotice = observer(({ search }: { search: BlockedSearch }) => {
  const { title, hint, next } = scanHelp(search);
  const Icon = search.kind === 'wifi' ? WifiOffIcon : BluetoothOffIcon;
  return (
    <div role="status" className={styles.notice}>
      <Icon aria-hidden="true" />
      <p>
        <strong>{title}</strong>
        {hint}
      </p>
      {next && (
        <Button kind="plain" isCompact onPress={() => void next.act?.()}>
          {next.text}
        </Button>
      )}
    </div>
  );
});
