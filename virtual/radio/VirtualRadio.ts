/*
 * Stands in for a phone's Bluetooth and lets the app find, connect and write to virtual
 * controllers. Placed controllers are kept as peripherals by their id; while a discovery runs, a
 * timer collects their advertisements and reports those heard recently enough. Connecting waits
 * for a peripheral to be heard and free, then opens its link, after which writes go to it and its
 * answers come back as events. Calls that need a link throw when there is none, and switching the
 * power off ends the discovery and breaks the links.
 */
import {
  type BleAdapterState,
  type BleCharacteristic,
  type BleFoundDevice,
  type BleService,
  type Bluetooth,
  BluetoothError,
  DEVICE_UNREACHABLE,
} from '../../app/platform/Bluetooth';
import { notConnected, PacedBluetooth } from '../../app/platform/PacedBluetooth';
import type { VirtualController } from '../controllers/VirtualController';
import type { MakersKeys } from '../firmware/RadioLoader';
import { radioLoaderOf } from '../firmware/radioLoaderOf';
import { type PeripheralOptions, VirtualPeripheral } from './VirtualPeripheral';

/** How often each controller is heard. */
export const ADVERTISING_MS = 1000;

/** How soon a radio that wants to connect notices a controller. */
const LISTENING_MS = 100;

/** What all controllers call themselves while they wait for firmware. */
const LOADER_NAME = 'TAV-OTA';

export interface VirtualRadioOptions {
  /** How long it takes until a link is up. */
  connectMs?: number;
  /** Of the maker of the controllers. */
  keys?: MakersKeys;
}

interface Discovery {
  aliveMs: number;
  timer: ReturnType<typeof setInterval>;
}

/** A Bluetooth LE radio with virtual controllers around it. */
export class VirtualRadio extends PacedBluetooth implements Bluetooth {
  readonly #connectMs: number;
  readonly #keys: MakersKeys | undefined;
  readonly #peripherals = new Map<string, VirtualPeripheral>();
  /**
   * The last advertisement of each device and when it came. It outlives a discovery, until a new
   * one asks to clear it or the power goes off.
   */
  readonly #heard = new Map<string, { device: BleFoundDevice; at: number }>();
  /** Gives up links that are still being made. */
  readonly #connecting = new Map<string, () => void>();
  #isOn = true;
  #discovery: Discovery | undefined;

  constructor({ connectMs = 0, keys }: VirtualRadioOptions = {}) {
    super();
    this.#connectMs = connectMs;
    this.#keys = keys;
  }

  /** All that are near, or were. */
  get controllers(): VirtualController[] {
    return [...this.#peripherals.values()].map(({ controller }) => controller);
  }

  /** Puts a controller near the radio. */
  place(
    controller: VirtualController,
    options: Partial<PeripheralOptions> = {},
  ): VirtualPeripheral {
    const id = addressOf(controller);
    const loader = this.#keys && radioLoaderOf(controller, this.#keys);
    // The options come last, so a caller can replace the id and the loader. The map therefore goes
    // by the peripheral's own id, and a second one with the same id takes the place of the first.
    const peripheral = new VirtualPeripheral(controller, { id, loader, ...options });
    this.#peripherals.set(peripheral.id, peripheral);
    // A function, so that the controller also sees those placed after it.
    controller.nearby = () => this.controllers;
    return peripheral;
  }

  peripheralOf(controller: VirtualController): VirtualPeripheral | undefined {
    return [...this.#peripherals.values()].find((each) => each.controller === controller);
  }

  /** The phone's user switches Bluetooth on or off. */
  setPower(isOn: boolean): void {
    if (isOn === this.#isOn) return;
    this.#isOn = isOn;
    if (!isOn) {
      this.#endDiscovery();
      this.#heard.clear();
      // Links break before the new state is told, so listeners hear of the lost connections first.
      for (const peripheral of this.#peripherals.values()) peripheral.breakLink();
    }
    this.adapterStates.emit(isOn);
  }

  async openAdapter(): Promise<void> {
    this.#checkPower();
  }

  async adapterState(): Promise<BleAdapterState> {
    return { available: this.#isOn, discovering: this.#discovery !== undefined };
  }

  async startDiscovery({ clear, aliveMs }: { clear: boolean; aliveMs: number }): Promise<void> {
    this.#checkPower();
    this.#endDiscovery();
    if (clear) this.#heard.clear();
    this.#discovery = { aliveMs, timer: setInterval(() => this.#listen(), ADVERTISING_MS) };
    // The interval first fires after a whole second; this gives a first result right after the
    // call has returned. If the discovery is stopped before that, `#listen` does nothing.
    setTimeout(() => this.#listen());
  }

  async stopDiscovery(): Promise<void> {
    this.#endDiscovery();
  }

  async connect(deviceId: string, timeoutMs: number): Promise<void> {
    this.#checkPower();
    const peripheral = this.#peripherals.get(deviceId);
    const isThere = () => peripheral?.isHeard && !peripheral.isConnected;
    // Looks every 100 ms: a light that appears after 250 ms is noticed at 300. An unknown id waits
    // out the whole timeout before it fails.
    if (!isThere()) await this.#wait(deviceId, timeoutMs, isThere);
    if (isThere()) await this.#wait(deviceId, this.#connectMs);
    // Asked again, since the light may have been carried away or lost its power while the link was
    // being made.
    if (!peripheral || !isThere()) {
      throw new BluetoothError(DEVICE_UNREACHABLE, `${deviceId} does not answer`);
    }
    // A radio hears what it connects, also when nobody has searched.
    const now = performance.now();
    // Must come before `peripheral.connect`, because a connected light has no advertisement and
    // would not be heard.
    this.#hear(peripheral, now);
    this.#tellFound(now);
    peripheral.connect(() => this.connectionStates.emit({ deviceId, connected: false }));
    this.connectionStates.emit({ deviceId, connected: true });
  }

  async disconnect(deviceId: string): Promise<void> {
    // Rejects a `connect` that is still waiting. The next line is for a link that is already up,
    // and tells of its loss only then.
    this.#connecting.get(deviceId)?.();
    this.#peripherals.get(deviceId)?.breakLink();
  }

  async services(deviceId: string): Promise<BleService[]> {
    const { services } = this.#connected(deviceId);
    return Object.keys(services).map((uuid) => ({ uuid, isPrimary: true }));
  }

  async characteristics(deviceId: string, serviceUuid: string): Promise<BleCharacteristic[]> {
    const uuids = this.#connected(deviceId).services[serviceUuid] ?? [];
    return uuids.map((uuid) => ({
      uuid,
      supportRead: false,
      supportWrite: true,
      supportWriteNoResponse: true,
      supportNotify: true,
      supportIndicate: false,
    }));
  }

  async enableNotifications(
    deviceId: string,
    serviceUuid: string,
    characteristicUuid: string,
  ): Promise<void> {
    this.#connected(deviceId).enableNotifications(characteristicUuid, (value) =>
      this.values.emit({ deviceId, serviceUuid, characteristicUuid, value }),
    );
  }

  protected async transmit(
    deviceId: string,
    _: string,
    characteristicUuid: string,
    packet: Uint8Array,
  ): Promise<void> {
    // False means that the link is gone, the packet is too long for the MTU, or the peripheral was
    // set to fail; the caller sees one error for all three.
    const isSent = await this.#connected(deviceId).take(characteristicUuid, packet);
    if (!isSent) throw new BluetoothError('-1', 'The packet was not sent');
  }

  /** The two have agreed on what both can, whatever is asked for. */
  async requestMtu(deviceId: string): Promise<number> {
    return this.#connected(deviceId).mtu;
  }

  #listen(): void {
    if (!this.#discovery) return;
    const now = performance.now();
    for (const peripheral of this.#peripherals.values()) this.#hear(peripheral, now);
    this.#tellFound(now);
  }

  #tellFound(now: number): void {
    // Without a discovery the limit is 0, which leaves only what was heard at this very moment,
    // such as a light about to be connected. With 3000, one heard 2500 ms ago is still reported
    // and one heard 3500 ms ago isn't.
    const { aliveMs = 0 } = this.#discovery ?? {};
    const found = [...this.#heard.values()].filter(({ at }) => now - at <= aliveMs);
    this.foundDevices.emit(found.map(({ device, at }) => ({ ...device, heardAgo: now - at })));
  }

  #hear({ id, rssi, controller, advertisement, mesh }: VirtualPeripheral, at: number): void {
    // A silent or connected light keeps its earlier entry, which ages until it is no longer
    // reported.
    if (!advertisement) return;
    const name = controller.waitsForFirmware ? LOADER_NAME : controller.name;
    const heard = { id, rssi, name, manufacturerData: advertisement };
    // The service data is copied, so that an entry stays as it was when heard.
    const device = mesh ? { ...heard, serviceData: { ...mesh.serviceData } } : heard;
    this.#heard.set(id, { device, at });
  }

  #endDiscovery(): void {
    // Clearing an undefined timer does nothing, so this may be called without a discovery.
    clearInterval(this.#discovery?.timer);
    this.#discovery = undefined;
  }

  /** Ends early when it is over before. Rejects when the link is given up meanwhile. */
  async #wait(deviceId: string, ms: number, isOver: () => unknown = () => false): Promise<void> {
    // Declared out here so that `finally` can stop it however the wait ends. The timeout may still
    // fire after an early end, but then it resolves a promise that is already settled.
    let listening: ReturnType<typeof setInterval> | undefined;
    try {
      await new Promise<void>((resolve, reject) => {
        const timer = setTimeout(resolve, ms);
        listening = setInterval(() => isOver() && resolve(), LISTENING_MS);
        this.#connecting.set(deviceId, () => {
          clearTimeout(timer);
          reject(new BluetoothError('-1', 'Given up'));
        });
      });
    } finally {
      clearInterval(listening);
      this.#connecting.delete(deviceId);
    }
  }

  #connected(deviceId: string): VirtualPeripheral {
    const peripheral = this.#peripherals.get(deviceId);
    if (!peripheral?.isConnected) throw notConnected(deviceId);
    return peripheral;
  }

  #checkPower(): void {
    if (!this.#isOn) throw new BluetoothError('-1', 'Bluetooth is off');
  }
}

/** "A0:B0:...", as most phones name them. */
function addressOf({ mac }: VirtualController): string {
  // Puts a colon between pairs of digits, so "A0B0C0" becomes "A0:B0:C0".
  return (mac.match(/../g) ?? []).join(':');
}
