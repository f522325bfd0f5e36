/*
 * Turns the way a light is connected into an icon and a text key, and falls back to the offline
 * look when it isn't connected or the kind of link is unknown.
 */
import {
  BluetoothIcon,
  CloudIcon,
  DisconnectedIcon,
  type IconComponent,
  MeshIcon,
  WifiIcon,
} from '../../common/icon/icons';
import type { ConnectionCapability } from '../../device/enumerations';
import type { Device } from '../../device/records/Device';
import type { TextKey } from '../../l10n/lightMessages';

interface LinkLook {
  icon: IconComponent;
  label: TextKey;
}

/**
 * The Record type demands an entry for each ConnectionCapability, so a new kind of link doesn't
 * compile until it has a look here.
 */
const links: Readonly<Record<ConnectionCapability, LinkLook>> = {
  bluetooth: { icon: BluetoothIcon, label: 'connectedOverBluetooth' },
  lan: { icon: WifiIcon, label: 'connectedOverWifi' },
  remote: { icon: CloudIcon, label: 'connectedOverInternet' },
  bleMesh: { icon: MeshIcon, label: 'connectedOverMesh' },
};

/** On which way a light is reached, if it is. */
export const linkLook = ({ isConnected, linkKind }: Device): LinkLook =>
  isConnected && linkKind ? links[linkKind] : { icon: DisconnectedIcon, label: 'offline' };
