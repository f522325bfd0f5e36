import { makeObservable, observable, runInAction } from 'mobx';
import { Emitter } from '../../base/Emitter';
import type { Listener, Unsubscribe } from '../../base/events';
import { logDebug } from '../../base/log';
import { ProblemLog } from '../../base/ProblemLog';
import { within } from '../../base/waiting';
import {
  type BleFoundDevice,
  type Bluetooth,
  BluetoothError,
  RADIO_ACCESS_REFUSED,
} from '../../platform/Bluetooth';
import { Lifetime } from '../../shell/Lifetime';
import { readAdvertisement } from './advertisement';
import { readMeshAdvert } from './meshAdvert';
import type { ScanObstacle } from './ScanObstacle';
import type { Sighting } from './Sighting';

const TAG = 'BleScanner';

const OPENING_MS = 7000;
const RETRY_MS = 1000;

/** A device that says nothing for so long has gone. */
const ALIVE_MS = 15_000;
/** Nobody listened before the search: lights that were there have so long to be heard again. */
const RETURN_MS = 5000;

/** Finds the controllers near the phone by what they advertise, for as long as it runs. */
export class BleScanner {
  obstacle: ScanObstacle | undefined = undefined;
  readonly #bluetooth: Bluetooth;
  readonly #changes = new Emitter<readonly Sighting[]>();
  readonly #problems = new ProblemLog(TAG);
  #near: readonly Sighting[] = [];
  #startedAt = 0;
  #run: Lifetime | undefined;

  constructor(bluetooth: Bluetooth) {
    this.#bluetooth = bluetooth;
    makeObservable(this, { obstacle: observable });
    // Followed also while nobody searches: people read that Bluetooth is off, and switch it on.
    bluetooth.onAdapterState((isOn) => {
      if (!isOn) this.#tell([]);
      this.#setObstacle(isOn ? undefined : 'off');
      if (isOn && this.#run) this.#scan(this.#run);
    });
  }

  /** Tells everyone who is near, whenever the radio has heard something. */
  onChange(listener: Listener<readonly Sighting[]>): Unsubscribe {
    return this.#changes.on(listener);
  }

  /** A search that runs already only tries again what didn't work. */
  start(): void {
    if (this.#run) {
      if (this.obstacle) this.#scan(this.#run);
      return;
    }
    const run = new Lifetime();
    this.#run = run;
    this.#startedAt = performance.now();
    run.add(this.#bluetooth.onDevicesFound((found) => this.#take(found)));
    this.#scan(run);
  }

  stop(): void {
    if (!this.#run) return;
    this.#run.end();
    this.#run = undefined;
    this.#bluetooth
      .stopDiscovery()
      .catch((error: unknown) => logDebug(TAG, `scan not stopped: ${error}`));
  }

  async #scan(run: Lifetime): Promise<void> {
    try {
      const { available, discovering } = await this.#bluetooth.adapterState();
      if (!available) await this.#open();
      if (run.ended) return;
      if (!discovering) {
        await this.#bluetooth.startDiscovery({ clear: false, aliveMs: ALIVE_MS });
      }
      this.#setObstacle(undefined);
      this.#problems.succeeded();
      if (run.ended && !this.#run) await this.#bluetooth.stopDiscovery();
    } catch (error) {
      this.#problems.failed(`start ble discovery error! ${error}`);
      if (error instanceof BluetoothError) {
        this.#setObstacle(error.code === RADIO_ACCESS_REFUSED ? 'refused' : 'off');
      } else {
        // Other errors don't say that the radio is off, and nobody tells when their cause is gone.
        run.after(RETRY_MS, () => this.#scan(run));
      }
    }
  }

  /** If the radio is really off, the scan that follows fails, too, and tells why. */
  async #open(): Promise<void> {
    await within(OPENING_MS, this.#bluetooth.openAdapter()).catch(() => undefined);
  }

  #setObstacle(obstacle: ScanObstacle | undefined): void {
    runInAction(() => {
      this.obstacle = obstacle;
    });
  }

  #take(found: readonly BleFoundDevice[]): void {
    const heard = found.flatMap((device) => sightingOf(device) ?? []);
    const isEarly = performance.now() - this.#startedAt < RETURN_MS;
    const codes = new Set(heard.map(({ code }) => code));
    this.#tell(isEarly ? [...heard, ...this.#near.filter(({ code }) => !codes.has(code))] : heard);
  }

  #tell(near: readonly Sighting[]): void {
    this.#near = near;
    this.#changes.emit(near);
  }
}

/** A letter that only fitted into the advertisement in part, or what fills the rest of it. */
const BROKEN_END = /[\0\uFFFD]+$/;

/** What every light calls itself while it waits for firmware. */
const NAME_OF_LOADER = 'TAV-OTA';

/** Blanks at its end show that the name goes on, but alone they are none. */
function nameOf(device: BleFoundDevice): string {
  const name = device.name.replace(BROKEN_END, '');
  return name.trim() === '' || name === NAME_OF_LOADER ? '' : name;
}

function sightingOf(device: BleFoundDevice): Sighting | undefined {
  const advertisement = device.manufacturerData && readAdvertisement(device.manufacturerData);
  if (!advertisement) return undefined;
  return {
    ...advertisement,
    name: nameOf(device),
    address: device.id,
    heardAt: performance.now() - (device.heardAgo ?? 0),
    rssi: device.rssi === 0 ? undefined : device.rssi,
    mesh: readMeshAdvert(device.serviceData),
    heldBy: device.heldBy,
  };
}
