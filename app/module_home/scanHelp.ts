import type { DeviceModel } from '../device/catalogue/DeviceModel';
import type { DeviceScanner, ScanKind } from '../device/discovery/DeviceScanner';
import type { ScanObstacle } from '../device/discovery/ScanObstacle';
import type { ConnectionCapability } from '../device/enumerations';
import { messages } from '../l10n/messages';

/** What is the matter, and what helps. */
export interface Help {
  title: string;
  hint: string;
}

/** For the user whose phone can't look for lights. */
export function scanHelp(kind: ScanKind, obstacle: ScanObstacle): Help {
  if (kind === 'wifi') return { title: messages.noWifiAvailable, hint: messages.noNetworkHint };
  if (obstacle === 'off') {
    return { title: messages.bluetoothOff, hint: messages.bluetoothOffHint };
  }
  return {
    title: messages.nearbyDevicesAccessNotEnabled,
    hint: messages.allowNearbyDevicesPermission(messages.appName),
  };
}

/** The search that finds what is reached this way; none finds what is reached through the cloud. */
export function scanKindFor(connection: ConnectionCapability): ScanKind | undefined {
  if (connection === 'remote') return undefined;
  return connection === 'lan' ? 'wifi' : 'ble';
}

/** What keeps every light of a model from being found near the phone. */
export function whatBlocks(scanner: DeviceScanner, { connection }: DeviceModel): Help | undefined {
  const kinds = connection.flatMap((way) => scanKindFor(way) ?? []);
  const help = kinds.map((kind) => {
    const obstacle = scanner.obstacleTo(kind);
    return obstacle && scanHelp(kind, obstacle);
  });
  return help.every(Boolean) ? help[0] : undefined;
}
