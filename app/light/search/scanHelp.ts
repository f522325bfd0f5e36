import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { DeviceScanner, ScanKind } from '../../device/discovery/DeviceScanner';
import type { ScanObstacle } from '../../device/discovery/ScanObstacle';
import type { ConnectionCapability } from '../../device/enumerations';
import { messages } from '../../l10n/firstMessages';
import { switchBluetoothOn } from './switchBluetoothOn';

/** What is the matter, and what helps. */
export interface Help {
  title: string;
  hint: string;
  /** As a button. Without `act`, it is only tried again. */
  next?: { text: string; act?: () => Promise<unknown> };
}

/** A search that the phone doesn't let happen. */
export interface BlockedSearch {
  kind: ScanKind;
  obstacle: ScanObstacle;
}

export function scanHelp({ kind, obstacle }: BlockedSearch): Help {
  if (kind === 'wifi') return { title: messages.noWifiAvailable, hint: messages.noNetworkHint };
  if (obstacle === 'off') {
    return {
      title: messages.bluetoothOff,
      hint: messages.bluetoothOffHint,
      next: { text: messages.turnOn, act: switchBluetoothOn },
    };
  }
  return {
    next: { text: messages.allowAccess, act: switchBluetoothOn },
    title: messages.nearbyDevicesAccessNotEnabled,
    hint: messages.allowNearbyDevicesPermission(messages.appName),
  };
}

/** The search that finds what is reached this way; none finds what is reached through the cloud. */
export function scanKindFor(connection: ConnectionCapability): ScanKind | undefined {
  if (connection === 'remote') return undefined;
  return connection === 'lan' ? 'wifi' : 'ble';
}

export function blockedAmong(scanner: DeviceScanner, kinds: readonly ScanKind[]): BlockedSearch[] {
  return kinds.flatMap((kind) => {
    const obstacle = scanner.obstacleTo(kind);
    return obstacle ? { kind, obstacle } : [];
  });
}

/** What keeps every light of a model from being found near the phone. */
export function whatBlocks(
  scanner: DeviceScanner,
  { connection }: DeviceModel,
): BlockedSearch | undefined {
  const kinds = connection.flatMap((way) => scanKindFor(way) ?? []);
  const blocked = blockedAmong(scanner, kinds);
  return blocked.length === kinds.length ? blocked[0] : undefined;
}
