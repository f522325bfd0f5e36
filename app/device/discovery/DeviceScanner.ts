import { Emitter } from '../../base/Emitter';
import type { Listener, Unsubscribe } from '../../base/events';
import { logDebug } from '../../base/log';
import type { Platform } from '../../platform/Platform';
import { PlatformService } from '../../shell/platform';
import { serviceKey } from '../../shell/services';
import { BleScanner } from './BleScanner';
import { LanDiscovery } from './LanDiscovery';
import type { ScanObstacle } from './ScanObstacle';
import type { Sighting } from './Sighting';

/** Where to look: in the air, or on the phone's network. */
export type ScanKind = 'ble' | 'wifi';

const allKinds: readonly ScanKind[] = ['ble', 'wifi'];

/** One user's share in a search. */
export interface Scan {
  /** The search itself goes on while anyone else still needs it. */
  stop(): void;
}

export interface ScanResult {
  kind: ScanKind;
  /** Everyone who is there over this kind of connection, not only what is new. */
  sightings: readonly Sighting[];
}

/** Looks for controllers on behalf of pages that come and go. */
export class DeviceScanner {
  readonly #sources: Readonly<Record<ScanKind, BleScanner | LanDiscovery>>;
  readonly #scans: Readonly<Record<ScanKind, Set<Scan>>> = { ble: new Set(), wifi: new Set() };
  /** How many pieces of work want nobody to search. */
  readonly #hushes: Record<ScanKind, number> = { ble: 0, wifi: 0 };
  readonly #results = new Emitter<ScanResult>();

  constructor({ network, bluetooth }: Pick<Platform, 'network' | 'bluetooth'>) {
    this.#sources = { ble: new BleScanner(bluetooth), wifi: new LanDiscovery(network) };
    for (const kind of allKinds) {
      this.#sources[kind].onChange((sightings) => this.#results.emit({ kind, sightings }));
    }
  }

  onResult(listener: Listener<ScanResult>): Unsubscribe {
    return this.#results.on(listener);
  }

  /** Why a search of this kind finds nobody, as far as the phone tells. Observable. */
  obstacleTo(kind: ScanKind): ScanObstacle | undefined {
    return this.#sources[kind].obstacle;
  }

  /** A search that runs already asks everyone again, so that the new page need not wait. */
  startScan(owner: string, kinds: readonly ScanKind[] = allKinds): Scan {
    logDebug('DeviceScanner', `startDiscovery >>>>>>>> [${kinds.join(', ')}] for ${owner}`);
    const scan: Scan = { stop: () => this.#stop(scan, owner) };
    for (const kind of kinds) {
      this.#scans[kind].add(scan);
      this.#startIfWanted(kind);
    }
    return scan;
  }

  /** Nobody is asked or listened to until the work has ended; who was there counts as there. */
  async hush<T>(kind: ScanKind, work: () => Promise<T>): Promise<T> {
    this.#hushes[kind] += 1;
    this.#sources[kind].stop();
    try {
      return await work();
    } finally {
      this.#hushes[kind] -= 1;
      this.#startIfWanted(kind);
    }
  }

  #startIfWanted(kind: ScanKind): void {
    if (this.#hushes[kind] === 0 && this.#scans[kind].size > 0) this.#sources[kind].start();
  }

  #stop(scan: Scan, owner: string): void {
    const kinds = allKinds.filter((kind) => this.#scans[kind].delete(scan));
    if (kinds.length === 0) return;
    logDebug('DeviceScanner', `stopDiscovery xxxxxxxxxx [${kinds.join(', ')}] for ${owner}`);
    for (const kind of kinds) {
      if (this.#scans[kind].size === 0) this.#sources[kind].stop();
    }
  }
}

export const DeviceScannerService = serviceKey(
  'DeviceScanner',
  (services) => new DeviceScanner(services.get(PlatformService)),
);
