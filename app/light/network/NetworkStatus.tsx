/*
 * Shows how one light is linked to its Wi-Fi and, for models that list a remote connection, to the
 * cloud. The link helpers turn the light's configuration, the signed-in user and the account's
 * binding into one status per tile, and a tap on a tile opens the longer explanation. No state is
 * kept here: as an observer, the view renders again when observable values that it has read
 * change, so the refresh button only starts requests and passes no result on.
 */
import { observer } from 'mobx-react-lite';
import { logError } from '../../base/log';
import { AccountStoreService } from '../../cloud/AccountStore';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { Button } from '../../common/button/Button';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { CloudIcon, type IconComponent, RefreshIcon, WifiIcon } from '../../common/icon/icons';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { withBusy } from '../../common/waiting/withBusy';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { cloudStatus, type LinkStatus, tellsNetwork, wifiStatus } from './linkStatus';
import styles from './NetworkStatus.module.css';

/** Where a light is connected now; a tap tells more, and what helps. */
export const NetworkStatus = observer(({ controller }: { controller: DeviceController }) => {
  const { device, operations } = controller;
  const { networkInfo } = device.config;
  const uid = services.get(AccountStoreService).signedInUid;
  const account = services.get(HomeAccountService);
  // Undefined while the light has no network record or no name in it; the tile then shows the bare
  // Wi-Fi label. With "Home" it shows the label followed by "(Home)".
  const name = networkInfo?.ssid;
  return (
    <div className={styles.status}>
      <SettingsCard title={messages.deviceNetworkStatus}>
        <StatusTile
          icon={WifiIcon}
          title={name === undefined ? messages.wifi : `${messages.wifi} (${name})`}
          status={wifiStatus(networkInfo)}
        />
        {device.model.connection.includes('remote') && (
          <StatusTile
            icon={CloudIcon}
            title={messages.cloudConnection}
            status={cloudStatus(device, { uid, isBound: account.isBound(device.code) })}
          />
        )}
      </SettingsCard>
      {tellsNetwork(device) && (
        <Button
          kind="plain"
          icon={RefreshIcon}
          onPress={() => {
            // Neither request waits for the other. A failed sync is only logged, so the light is
            // still asked for its network, and the busy text covers that reading alone.
            account.sync().catch((error: unknown) => logError('NetworkStatus', error));
            void withBusy(() => operations.readNetworkInfo(), {
              text: `${messages.refreshing}...`,
            });
          }}
        >
          {messages.refresh}
        </Button>
      )}
    </div>
  );
});

interface StatusTileProps {
  icon: IconComponent;
  title: string;
  /**
   * Its isConnected picks the subtitle, while its title and text appear only in the dialog.
   */
  status: LinkStatus;
}

const StatusTile = ({ icon, title, status }: StatusTileProps) => (
  <SettingsTile
    icon={icon}
    title={title}
    subtitle={status.isConnected ? messages.connected : messages.notConnected}
    onPress={() =>
      void showConfirmDialog({
        title: status.title,
        content: status.text.includes('\n') ? (
          <span className={styles.help}>{status.text}</span>
        ) : (
          status.text
        ),
        confirmText: messages.gotIt,
        singleButton: true,
        dismissible: true,
      })
    }
  />
);
