/*
 * Translates between the full UUIDs of the app and the library's objects for one peripheral.
 * Discovery fills two maps that later calls read: `services` has to run before `characteristics`,
 * and that before notifications or writes, or they throw. `NobleBluetooth` makes a new link for
 * each connection, so nothing found in an earlier one is carried over.
 */
import type { Characteristic, Peripheral, Service } from '@stoprocent/noble';
import type { BleCharacteristic, BleService } from '../../app/platform/Bluetooth';
import { fullUuid } from './uuid';

/** What the radio knows of a connected device, by the UUIDs that the app uses. */
export class RadioLink {
  readonly #peripheral: Peripheral;
  readonly #services = new Map<string, Service>();
  /**
   * The key is the UUID of the service, a space and that of the characteristic, since two services
   * may have characteristics with the same UUID.
   */
  readonly #characteristics = new Map<string, Characteristic>();

  constructor(peripheral: Peripheral) {
    this.#peripheral = peripheral;
  }

  /** Undefined when the device has agreed on none. */
  get mtu(): number | undefined {
    return this.#peripheral.mtu ?? undefined;
  }

  async services(): Promise<BleService[]> {
    for (const service of await this.#peripheral.discoverServicesAsync([])) {
      this.#services.set(fullUuid(service.uuid), service);
    }
    // Services that share a UUID appear once, and the one found last is used.
    return [...this.#services.keys()].map((uuid) => ({ uuid, isPrimary: true }));
  }

  async characteristics(serviceUuid: string): Promise<BleCharacteristic[]> {
    const service = this.#services.get(serviceUuid);
    if (!service) throw new Error(`No service ${serviceUuid}`);
    const found = await service.discoverCharacteristicsAsync([]);
    return found.map((characteristic) => {
      const uuid = fullUuid(characteristic.uuid);
      this.#characteristics.set(`${serviceUuid} ${uuid}`, characteristic);
      const { properties } = characteristic;
      return {
        uuid,
        supportRead: properties.includes('read'),
        supportWrite: properties.includes('write'),
        supportWriteNoResponse: properties.includes('writeWithoutResponse'),
        supportNotify: properties.includes('notify'),
        supportIndicate: properties.includes('indicate'),
      };
    });
  }

  async enableNotifications(
    serviceUuid: string,
    uuid: string,
    onValue: (value: Uint8Array) => void,
  ): Promise<void> {
    const characteristic = this.#characteristic(serviceUuid, uuid);
    // Enabling twice would otherwise deliver each value twice. The new listener is in place before
    // subscribing, so that the first value isn't missed.
    characteristic.removeAllListeners('data');
    characteristic.on('data', (data) => onValue(Uint8Array.from(data)));
    await characteristic.subscribeAsync();
  }

  /** Wait for one before the next: the library forgets a write when another one begins. */
  async write(
    serviceUuid: string,
    uuid: string,
    packet: Uint8Array,
    waitForResponse: boolean,
  ): Promise<void> {
    const characteristic = this.#characteristic(serviceUuid, uuid);
    const { properties } = characteristic;
    const canAnswer = properties.includes('write');
    // The characteristic has the last word. Without `write` no response is requested, even if the
    // caller wants to wait; with `write` alone there is one, even if the caller doesn't. The wish
    // of the caller decides only where both kinds are supported.
    const withoutResponse =
      !canAnswer || (!waitForResponse && properties.includes('writeWithoutResponse'));
    await characteristic.writeAsync(Buffer.from(packet), withoutResponse);
  }

  #characteristic(serviceUuid: string, uuid: string): Characteristic {
    const characteristic = this.#characteristics.get(`${serviceUuid} ${uuid}`);
    if (!characteristic) throw new Error(`No characteristic ${uuid}`);
    return characteristic;
  }
}
