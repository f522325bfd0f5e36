import type { Noble, Peripheral } from '@stoprocent/noble';
import {
  type BleAdapterState,
  type BleCharacteristic,
  type BleFoundDevice,
  type BleService,
  type Bluetooth,
  BluetoothError,
  DEVICE_UNREACHABLE,
  RADIO_ACCESS_REFUSED,
} from '../../app/platform/Bluetooth';
import { notConnected, PacedBluetooth } from '../../app/platform/PacedBluetooth';
import { logProblem } from '../logProblem';
import { forgetDevice } from './forgetDevice';
import { RadioLink } from './RadioLink';
import { fullUuid } from './uuid';

/** How often the app hears who is there. */
export const REPORT_MS = 1000;
/** A radio that has just been started doesn't know at once whether it is on. */
const STARTING_MS = 2000;
const DISCONNECTING_MS = 3000;
/** Some device or other is heard all the time, unless another program has ended the search. */
const SILENCE_MS = 10_000;
/** A device that isn't heard for so long while the radio searches, and was never connected, was only passing by. */
const STRANGER_MS = 10 * 60_000;

interface Discovery {
  aliveMs: number;
  startedAt: number;
  timer: ReturnType<typeof setInterval>;
}

interface KnownDevice {
  peripheral: Peripheral;
  heardAt: number;
  /** Somebody has connected it before. */
  isOurs?: boolean;
  link?: RadioLink | undefined;
  /** The attempt to connect the device that is under way. Undefined once it was given up. */
  attempt?: object | undefined;
}

/** The Bluetooth radio of this machine. It starts when the app first asks for it. */
export class NobleBluetooth extends PacedBluetooth implements Bluetooth {
  readonly #load: () => Promise<Noble>;
  readonly #devices = new Map<string, KnownDevice>();
  #starting: Promise<Noble | undefined> | undefined;
  #discovery: Discovery | undefined;
  /** When any device was heard, or the radio was last asked to search. */
  #heardAt = 0;

  constructor(load: () => Promise<Noble>) {
    super();
    this.#load = load;
  }

  async openAdapter(): Promise<void> {
    await this.#poweredRadio();
  }

  async adapterState(): Promise<BleAdapterState> {
    const radio = await this.#radio();
    return { available: radio?.state === 'poweredOn', discovering: this.#discovery !== undefined };
  }

  async startDiscovery({ clear, aliveMs }: { clear: boolean; aliveMs: number }): Promise<void> {
    const radio = await this.#poweredRadio();
    this.#endDiscovery();
    if (clear) for (const device of this.#devices.values()) device.heardAt = -Infinity;
    this.#discovery = {
      aliveMs,
      startedAt: performance.now(),
      timer: setInterval(() => this.#report(radio), REPORT_MS),
    };
    try {
      await radio.startScanningAsync([], true);
    } catch (error) {
      this.#endDiscovery();
      throw asBluetoothError(error);
    }
  }

  async stopDiscovery(): Promise<void> {
    if (!this.#discovery) return;
    this.#endDiscovery();
    const radio = await this.#radio();
    await radio?.stopScanningAsync();
  }

  async connect(deviceId: string, timeoutMs: number): Promise<void> {
    const device = this.#devices.get(deviceId);
    if (!device) throw new BluetoothError(DEVICE_UNREACHABLE, `${deviceId} was never heard`);
    const { peripheral } = device;
    const attempt = {};
    device.attempt = attempt;
    device.isOurs = true;
    const checkWanted = () => {
      if (device.attempt !== attempt) throw new BluetoothError('-1', 'Given up');
    };
    const radio = await this.#poweredRadio();
    const timer = setTimeout(() => peripheral.cancelConnect(), timeoutMs);
    try {
      if (peripheral.state === 'disconnecting') await disconnected(peripheral);
      checkWanted();
      if (peripheral.state !== 'connected') await peripheral.connectAsync();
      checkWanted();
    } catch (error) {
      if (peripheral.state === 'connected') peripheral.disconnect();
      if (error instanceof BluetoothError) throw error;
      throw new BluetoothError(DEVICE_UNREACHABLE, String(error));
    } finally {
      clearTimeout(timer);
      this.#scanOn(radio);
    }
    device.link = new RadioLink(peripheral);
    this.connectionStates.emit({ deviceId, connected: true });
  }

  async disconnect(deviceId: string): Promise<void> {
    const device = this.#devices.get(deviceId);
    if (!device) return;
    device.attempt = undefined;
    const { peripheral } = device;
    if (peripheral.state === 'connecting') peripheral.cancelConnect();
    if (peripheral.state !== 'connected') return;
    const end = disconnected(peripheral);
    peripheral.disconnect();
    await end;
  }

  services(deviceId: string): Promise<BleService[]> {
    return this.#on(deviceId, (link) => link.services());
  }

  characteristics(deviceId: string, serviceUuid: string): Promise<BleCharacteristic[]> {
    return this.#on(deviceId, (link) => link.characteristics(serviceUuid));
  }

  enableNotifications(
    deviceId: string,
    serviceUuid: string,
    characteristicUuid: string,
  ): Promise<void> {
    return this.#on(deviceId, (link) =>
      link.enableNotifications(serviceUuid, characteristicUuid, (value) =>
        this.values.emit({ deviceId, serviceUuid, characteristicUuid, value }),
      ),
    );
  }

  protected transmit(
    deviceId: string,
    serviceUuid: string,
    characteristicUuid: string,
    packet: Uint8Array,
    waitForResponse: boolean,
  ): Promise<void> {
    return this.#on(deviceId, (link) =>
      link.write(serviceUuid, characteristicUuid, packet, waitForResponse),
    );
  }

  /** The radio has agreed with the device on the largest when they connected. */
  requestMtu(deviceId: string): Promise<number | undefined> {
    return this.#on(deviceId, async ({ mtu }) => mtu);
  }

  #radio(): Promise<Noble | undefined> {
    this.#starting ??= this.#start();
    return this.#starting;
  }

  /** A machine without a radio, or without the library for it, is one whose radio is off. */
  async #start(): Promise<Noble | undefined> {
    try {
      const radio = await this.#load();
      radio.on('discover', (peripheral) => this.#hear(peripheral));
      radio.on('stateChange', (state) => {
        if (state !== 'poweredOn') {
          this.#endDiscovery();
          // The library forgets them too, and would never tell how connecting one of them went.
          this.#devices.clear();
        }
        this.adapterStates.emit(state === 'poweredOn');
      });
      if (radio.state === 'unknown') {
        await settledWithin(STARTING_MS, (settle) => radio.once('stateChange', settle));
      }
      return radio;
    } catch (error) {
      logProblem('Bluetooth', error);
      return undefined;
    }
  }

  async #poweredRadio(): Promise<Noble> {
    const radio = await this.#radio();
    if (radio?.state === 'poweredOn') return radio;
    const code = radio?.state === 'unauthorized' ? RADIO_ACCESS_REFUSED : '-1';
    throw new BluetoothError(code, `Bluetooth is ${radio?.state ?? 'missing'}`);
  }

  #hear(peripheral: Peripheral): void {
    const now = performance.now();
    this.#heardAt = now;
    const known = this.#devices.get(peripheral.id);
    if (known?.peripheral === peripheral) {
      known.heardAt = now;
      return;
    }
    const device: KnownDevice = { peripheral, heardAt: now };
    this.#devices.set(peripheral.id, device);
    peripheral.on('disconnect', () => {
      if (!device.link) return;
      device.link = undefined;
      this.connectionStates.emit({ deviceId: peripheral.id, connected: false });
    });
  }

  #report(radio: Noble): void {
    const { aliveMs = 0, startedAt = 0 } = this.#discovery ?? {};
    const now = performance.now();
    const devices = [...this.#devices.values()];
    const near = devices.filter(({ heardAt }) => now - heardAt <= aliveMs);
    this.foundDevices.emit(near.map((device) => foundDevice(device, now)));
    const isConnecting = devices.some(({ peripheral }) => peripheral.state === 'connecting');
    if (now - this.#heardAt > SILENCE_MS && !isConnecting) {
      // The library may believe that it is still scanning, and would then ignore a new start.
      radio.stopScanning(() => this.#scanOn(radio));
    }
    if (now - startedAt > STRANGER_MS) this.#forgetStrangers(radio, now - STRANGER_MS);
  }

  #forgetStrangers(radio: Noble, before: number): void {
    for (const [id, { peripheral, heardAt, isOurs }] of this.#devices) {
      if (isOurs || heardAt >= before) continue;
      this.#devices.delete(id);
      forgetDevice(radio, peripheral);
    }
  }

  #endDiscovery(): void {
    clearInterval(this.#discovery?.timer);
    this.#discovery = undefined;
  }

  /** Some radios stop scanning to connect. */
  #scanOn(radio: Noble): void {
    if (!this.#discovery || radio.state !== 'poweredOn') return;
    this.#heardAt = performance.now();
    radio.startScanningAsync([], true).catch((error) => logProblem('Bluetooth', error));
  }

  async #on<T>(deviceId: string, work: (link: RadioLink) => Promise<T>): Promise<T> {
    const link = this.#devices.get(deviceId)?.link;
    if (!link) throw notConnected(deviceId);
    try {
      return await work(link);
    } catch (error) {
      throw asBluetoothError(error);
    }
  }
}

function foundDevice({ peripheral, heardAt }: KnownDevice, now: number): BleFoundDevice {
  const { id, rssi, advertisement } = peripheral;
  const { localName, manufacturerData, serviceData = [] } = advertisement;
  return {
    id,
    rssi,
    name: localName ?? '',
    heardAgo: now - heardAt,
    ...(manufacturerData && { manufacturerData: Uint8Array.from(manufacturerData) }),
    serviceData: Object.fromEntries(
      serviceData.map(({ uuid, data }) => [fullUuid(uuid), Uint8Array.from(data)]),
    ),
  };
}

function asBluetoothError(error: unknown): BluetoothError {
  return error instanceof BluetoothError ? error : new BluetoothError('-1', String(error));
}

function disconnected(peripheral: Peripheral): Promise<void> {
  return settledWithin(DISCONNECTING_MS, (settle) => peripheral.once('disconnect', settle));
}

/** Resolves when `begin` says so, and at the latest when the time is up. */
function settledWithin(ms: number, begin: (settle: () => void) => void): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, ms);
    begin(() => {
      clearTimeout(timer);
      resolve();
    });
  });
}
