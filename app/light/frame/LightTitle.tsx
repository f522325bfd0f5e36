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
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages, type TextKey } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import styles from './LightTitle.module.css';

const links: Readonly<Record<ConnectionCapability, { icon: IconComponent; label: TextKey }>> = {
  bluetooth: { icon: BluetoothIcon, label: 'connectedOverBluetooth' },
  lan: { icon: WifiIcon, label: 'connectedOverWifi' },
  remote: { icon: CloudIcon, label: 'connectedOverInternet' },
  bleMesh: { icon: MeshIcon, label: 'connectedOverMesh' },
};

/** The name of a light, and how it is reached: over which of several ways, or which part of a group. */
export const LightTitle = observer(({ target }: { target: DeviceTarget }) => {
  if (target.kind === 'group') return <GroupTitle group={target.group} />;
  const { device } = target.controller;
  return (
    <span className={styles.title}>
      <span className={styles.name}>{device.name || device.model.name}</span>
      {device.model.connection.length > 1 && <LinkBadge device={device} />}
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

const GroupTitle = observer(({ group }: { group: DeviceGroup }) => {
  const { name, model, members, connectedMembers } = group;
  const count = connectedMembers.length;
  if (count === members.length || group.kind !== 'plain') return name || model.name;
  return (
    <PressableArea className={styles.title} onPress={() => showMembers(group)}>
      <span className={styles.name}>{name || model.name}</span>
      <span className={styles.badge}>
        <WarningIcon aria-hidden="true" />
        {messages.connectedOfAll({ count, all: members.length })}
      </span>
    </PressableArea>
  );
});

/** Who of a group is there and who isn't. */
function showMembers({ members, name }: DeviceGroup): void {
  void showRoundedBottomSheet((close) => (
    <>
      <SheetTitle>{name}</SheetTitle>
      <SettingsCard>
        {members.map(({ device }) => (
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
      title={device.name}
      subtitle={messages[link?.label ?? 'offline']}
    />
  );
});
