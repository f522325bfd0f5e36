import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { PressableArea } from '../../common/button/PressableArea';
import {
  BluetoothIcon,
  CloudIcon,
  DisconnectedIcon,
  type IconComponent,
  MeshIcon,
  WifiIcon,
} from '../../common/icon/icons';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { Spinner } from '../../common/waiting/Spinner';
import type { ConnectionCapability } from '../../device/enumerations';
import type { Device } from '../../device/records/Device';
import { messages, type TextKey } from '../../l10n/lightMessages';
import { shortListText } from '../../l10n/listText';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { Light } from '../Light';
import { shownName } from '../shownName';
import styles from './LightTitle.module.css';

const links: Readonly<Record<ConnectionCapability, { icon: IconComponent; label: TextKey }>> = {
  bluetooth: { icon: BluetoothIcon, label: 'connectedOverBluetooth' },
  lan: { icon: WifiIcon, label: 'connectedOverWifi' },
  remote: { icon: CloudIcon, label: 'connectedOverInternet' },
  bleMesh: { icon: MeshIcon, label: 'connectedOverMesh' },
};

/** The name of a light, and how it is reached: over which of several ways, or which part of a group. */
export const LightTitle = observer(({ light }: { light: Light }) => {
  const { name, devices, absent, controller } = light;
  if (absent.length > 0 && devices.length > 1) return <MissingMembers light={light} />;
  return (
    <span className={styles.title}>
      <span className={styles.name}>{name}</span>
      {controller && light.model.connection.length > 1 && <LinkBadge device={controller.device} />}
    </span>
  );
});

/** On which way a light is reached, if it is. */
export const LinkBadge = observer(({ device }: { device: Device }) => {
  const link = device.isConnected && device.linkKind ? links[device.linkKind] : undefined;
  const Icon = link?.icon ?? DisconnectedIcon;
  return (
    <span role="img" aria-label={messages[link?.label ?? 'offline']} className={styles.badge}>
      <Icon aria-hidden="true" />
    </span>
  );
});

/** Names who doesn't hear what is changed now. */
const MissingMembers = observer(({ light }: { light: Light }) => {
  const { name, absent } = light;
  const areComing = absent.every(({ isOnline }) => isOnline);
  return (
    <PressableArea className={styles.title} onPress={() => showMembers(light)}>
      <span className={styles.name}>{name}</span>
      <span className={`${styles.badge} ${styles.missing}`}>
        {areComing ? (
          <span role="img" aria-label={messages.connecting}>
            <Spinner size={12} />
          </span>
        ) : (
          <DisconnectedIcon role="img" aria-label={messages.offline} />
        )}
        <span>{shortListText(absent.map(shownName))}</span>
      </span>
    </PressableArea>
  );
});

/** Who of a group is there and who isn't. */
function showMembers(light: Light): void {
  void showRoundedBottomSheet((close) => (
    <>
      <MembersTitle light={light} />
      <SettingsCard>
        {light.devices.map((device) => (
          <Member key={device.code} device={device} />
        ))}
      </SettingsCard>
      <Button
        kind="secondary"
        onPress={() => {
          close();
          services.get(NavigatorService).popToHome();
        }}
      >
        {messages.backToHomePage}
      </Button>
    </>
  ));
}

const MembersTitle = observer(({ light }: { light: Light }) => {
  const all = light.devices.length;
  const missing = light.absent.length;
  const subtitle =
    missing > 0
      ? messages.devicesDisconnected(missing)
      : messages.connectedOfAll({ count: all, all });
  return <SheetTitle subtitle={subtitle}>{light.name}</SheetTitle>;
});

const Member = observer(({ device }: { device: Device }) => {
  const link = device.isConnected && device.linkKind ? links[device.linkKind] : undefined;
  return (
    <SettingsTile
      icon={link?.icon ?? DisconnectedIcon}
      title={shownName(device)}
      subtitle={messages[link?.label ?? 'offline']}
    />
  );
});
