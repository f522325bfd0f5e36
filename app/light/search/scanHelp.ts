import type { DeviceScanner, ScanKind } from '../../device/discovery/DeviceScanner';
import type { ScanObstacle } from '../../device/discovery/ScanObstacle';
import type { ConnectionCapability } from '../../device/enumerations';
import type { Device } from '../../device/records/Device';
import { messages } from '../../l10n/firstMessages';
import { searchesFromPhone } from './searchesFromPhone';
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
  const isPhone = searchesFromPhone();
  if (kind === 'wifi') {
    const hint = isPhone ? messages.noNetworkHint : messages.computerWithoutNetworkHint;
    return { title: messages.noWifiAvailable, hint };
  }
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
    hint: isPhone
      ? messages.allowNearbyDevicesPermission(messages.appName)
      : messages.allowBluetoothOfComputer,
  };
}

/** The searches that find what is reached in these ways. None finds what only the cloud reaches. */
export function scanKindsFor(ways: readonly ConnectionCapability[]): ScanKind[] {
  const near = ways.filter((way) => way !== 'remote');
  return near.map((way) => (way === 'lan' ? 'wifi' : 'ble'));
}

export function blockedAmong(scanner: DeviceScanner, kinds: readonly ScanKind[]): BlockedSearch[] {
  return kinds.flatMap((kind) => {
    const obstacle = scanner.obstacleTo(kind);
    return obstacle ? { kind, obstacle } : [];
  });
}

/**
 * The searches that can find a light. One that was only seen over the radio isn't in the network,
 * though its model has Wi-Fi.
 */
export function searchesFor({ model, addresses }: Device): ScanKind[] {
  const seen = scanKindsFor(model.connection.filter((way) => addresses.has(way)));
  return seen.length > 0 ? seen : scanKindsFor(model.connection);
}

/** What keeps all of these lights from being found near the phone. */
export function whatBlocks(
  scanner: DeviceScanner,
  devices: readonly Device[],
): BlockedSearch | undefined {
  const kinds = devices.flatMap(searchesFor);
  const blocked = blockedAmong(scanner, kinds);
  return blocked.length === kinds.length ? blocked[0] : undefined;
}
