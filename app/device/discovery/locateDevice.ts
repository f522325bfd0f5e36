import { logDebug } from '../../base/log';
import type { CloudDevice } from '../../cloud/homeRecords';
import type { Device } from '../records/Device';
import type { DeviceManager } from './DeviceManager';
import type { DeviceScanner, ScanKind } from './DeviceScanner';

const TIME_LIMIT_MS = 15_000;

export interface Locator {
  scanner: DeviceScanner;
  manager: DeviceManager;
  /** What the account knows of a device; nothing without an account. */
  askCloud?: (deviceCode: string) => Promise<CloudDevice | undefined>;
}

/**
 * Looks until one of the devices has been heard again, and gives that device, or nothing when the time is up. Its
 * record then has the addresses at which it can be reached.
 */
export async function locateDevice(
  { scanner, manager, askCloud }: Locator,
  targets: readonly Device[],
  timeLimitMs = TIME_LIMIT_MS,
  signal?: AbortSignal,
): Promise<Device | undefined> {
  signal?.throwIfAborted();
  const heard = await firstHeard(scanner, targets, { timeLimitMs, signal });
  signal?.throwIfAborted();
  if (heard || !askCloud) return heard;
  for (const target of targets) {
    if (!target.model.connection.includes('remote')) continue;
    try {
      const state = await askCloud(target.code);
      if (state) manager.takeCloudState(state);
    } catch (error) {
      logDebug('locateDevice', `the cloud doesn't tell: ${error}`);
    }
    signal?.throwIfAborted();
    if (target.reachable.has('remote')) return target;
  }
  return undefined;
}

export interface HearingOptions {
  /** Where to listen; otherwise on all ways that the targets have. */
  kinds?: readonly ScanKind[];
  timeLimitMs?: number;
  signal?: AbortSignal | undefined;
}

/** The first of the devices that is heard from now on; nothing when the time is up. */
export function firstHeard(
  scanner: DeviceScanner,
  targets: readonly Device[],
  { kinds = kindsFor(targets), timeLimitMs = TIME_LIMIT_MS, signal }: HearingOptions = {},
): Promise<Device | undefined> {
  return new Promise((resolve) => {
    const startedAt = performance.now();
    const settle = (device?: Device) => {
      clearTimeout(timer);
      stopListening();
      signal?.removeEventListener('abort', giveUp);
      scan.stop();
      resolve(device);
    };
    const giveUp = () => settle();
    const timer = setTimeout(giveUp, timeLimitMs);
    // The device manager listens for longer, so that it has updated the record before.
    const stopListening = scanner.onResult(({ kind, sightings }) => {
      if (!kinds.includes(kind)) return;
      const fresh = new Set(
        sightings.filter(({ heardAt }) => heardAt >= startedAt).map(({ code }) => code),
      );
      const found = targets.find(({ code }) => fresh.has(code));
      if (found) settle(found);
    });
    const scan = scanner.startScan('locateDevice', kinds);
    signal?.addEventListener('abort', giveUp);
  });
}

function kindsFor(targets: readonly Device[]): ScanKind[] {
  const connections = new Set(targets.flatMap(({ model }) => model.connection));
  const kinds: ScanKind[] = [];
  if (connections.has('bluetooth') || connections.has('bleMesh')) kinds.push('ble');
  if (connections.has('lan')) kinds.push('wifi');
  return kinds;
}
