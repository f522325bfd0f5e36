import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { PressableArea } from '../../common/button/PressableArea';
import {
  BluetoothIcon,
  CloudIcon,
  DisconnectedIcon,
  type IconComponent,
  MeshIcon,
  WarningIcon,
  WifiIcon,
} from '../../common/icon/icons';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import type { ConnectionCapability } from '../../device/enumerations';
import type { Device } from '../../device/records/Device';
import { messages, type TextKey } from '../../l10n/messages';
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

const LinkBadge = observer(({ device }: { device: Device }) => {
  const link = device.isConnected && device.linkKind ? links[device.linkKind] : undefined;
  const Icon = link?.icon ?? DisconnectedIcon;
  return (
    <span role="img" aria-label={messages[link?.label ?? 'offline']} className={styles.badge}>
      <Icon aria-hidden="true" />
    </span>
  );
});

const MissingMembers = observer(({ light }: { light: Light }) => {
  const { name, devices, absent } = light;
  const all = devices.length;
  return (
    <PressableArea className={styles.title} onPress={() => showMembers(light)}>
      <span className={styles.name}>{name}</span>
      <span className={styles.badge}>
        <WarningIcon aria-hidden="true" />
        {messages.connectedOfAll({ count: all - absent.length, all })}
      </span>
    </PressableArea>
  );
});

/** Who of a group is there and who isn't. */
function showMembers({ name, devices }: Light): void {
  void showRoundedBottomSheet((close) => (
    <>
      <SheetTitle>{name}</SheetTitle>
      <SettingsCard>
        {devices.map((device) => (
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
