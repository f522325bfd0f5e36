/*
 * Shows one blocked search as a notice, with words from scanHelp that fit its kind and obstacle.
 * Only a Bluetooth search gets a button; it runs switchBluetoothOn, whose result can be dropped
 * here because it shows its own toast on failure.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { BluetoothOffIcon, WifiOffIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { scanHelp } from '../../scanHelp';
import styles from './BlockedNotice.module.css';
import type { BlockedSearch } from './DiscoveryModel';
import { switchBluetoothOn } from './switchBluetoothOn';

/** Below the lights that were found: there may be more. */
export const BlockedNotice = observer(({ kind, obstacle }: BlockedSearch) => {
  const { title, hint } = scanHelp(kind, obstacle);
  // Any kind but 'wifi' gets the Bluetooth icon.
  const Icon = kind === 'wifi' ? WifiOffIcon : BluetoothOffIcon;
  return (
    <div className={styles.notice}>
      <Icon aria-hidden="true" />
      <p>
        <strong>{title}</strong>
        {hint}
      </p>
      {kind === 'ble' && (
        <Button kind="plain" isCompact onPress={() => void switchBluetoothOn()}>
          {obstacle === 'off' ? messages.turnOn : messages.allowAccess}
        </Button>
      )}
    </div>
  );
});
