import { Emitter } from '../../../base/Emitter';
import type { Unsubscribe } from '../../../base/events';
import { logDebug } from '../../../base/log';
import { pause, unlessAborted, within } from '../../../base/waiting';
import {
  type BleCharacteristic,
  type Bluetooth,
  BluetoothError,
  DEVICE_UNREACHABLE,
  type LinkHolder,
} from '../../../platform/Bluetooth';
import {
  DeviceConnectionException,
  DeviceDisconnectedException,
  DeviceNotOnlineException,
} from '../../command/DeviceExceptions';
import type { LoaderKind } from '../../loaders';
import { SMALLEST_MTU } from '../../protocol';
import { dataProfile, type GattProfile, loaderOfService } from './gatt';
import { COMMAND_PAUSE_MS, type Transport } from './Transport';

/** The device is there, and isn't what it was taken for. */
export class MissingServiceException extends DeviceConnectionException {}

/** The radio's own names of where packets go. */
interface DataPath {
  service: string;
  write: string;
  image: string | undefined;
}

/** A Bluetooth LE connection to one controller, from its opening to its end. */
export class BleTransport implements Transport {
  readonly kind = 'bluetooth';
  readonly pauseMs = COMMAND_PAUSE_MS;
  /** The radio's own identifier of the controller. */
  readonly address: string;
  readonly #bluetooth: Bluetooth;
  readonly #profile: GattProfile;
  readonly #packets = new Emitter<Uint8Array>();
  readonly #closings = new Emitter<Error | undefined>();
  /** Aborted, with the reason, when the link has ended. */
  readonly #ending = new AbortController();
  #path: DataPath | undefined;
  #loader: LoaderKind | undefined;
  #mtu: number | undefined;
  #heldBy: LinkHolder | undefined;
  #isUp = false;
  #isOpen = false;
  #closing: Promise<void> | undefined;

  constructor(bluetooth: Bluetooth, deviceId: string, profile = dataProfile) {
    this.#bluetooth = bluetooth;
    this.address = deviceId;
    this.#profile = profile;
  }

  /** Bytes of one write, three of them the radio's own. */
  get mtu(): number | undefined {
    return this.#mtu;
  }

  /** How the controller wants firmware, if it takes nothing else. */
  get loader(): LoaderKind | undefined {
    return this.#loader;
  }

  get heldBy(): LinkHolder | undefined {
    return this.#heldBy;
  }

  /** The one of the model's radio services that this light has. */
  get service(): string | undefined {
    return this.#path?.service;
  }

  /** The light takes an image right away. */
  get takesImage(): boolean {
    return this.#path?.image !== undefined;
  }

  /** Every step of it may take so long. Once the signal is aborted, the link ends. */
  async open(stepMs: number, signal?: AbortSignal): Promise<void> {
    signal?.throwIfAborted();
    signal?.addEventListener('abort', () => void this.close(), { once: true });
    const bluetooth = this.#bluetooth;
    const deviceId = this.address;
    const step = <T>(work: Promise<T>) => within(stepMs, this.#unlessEnded(work));
    try {
      const isUp = this.#followState();
      await step(bluetooth.connect(deviceId, stepMs)).catch((error) =>
        this.#tellUnreachable(error),
      );
      await step(isUp);
      this.#path = await this.#preparePath(step);
      this.#mtu = await this.#agreeOnMtu(step);
      const { settleMs } = this.#profile;
      if (this.#path && settleMs > 0) await step(pause(settleMs));
      this.#isOpen = true;
      logDebug('BleTransport', `connected to ${deviceId}, MTU = ${this.#mtu}`);
    } catch (error) {
      logDebug('BleTransport', `not connected to ${deviceId}: ${error}`);
      await this.close();
      throw error;
    }
  }

  /** Without a pause, each packet waits until the controller has taken the one before. */
  async send(packets: readonly Uint8Array[], pauseMs = 0): Promise<void> {
    await this.#writeTo(this.#path?.write, packets, pauseMs);
  }

  /** Pieces of firmware. */
  async sendImage(packets: readonly Uint8Array[]): Promise<void> {
    await this.#writeTo(this.#path?.image, packets, 0);
  }

  /** What the controller says next. Rejects when the link ends before. */
  async nextPacket(): Promise<Uint8Array> {
    let stopListening: Unsubscribe = () => undefined;
    const packet = new Promise<Uint8Array>((resolve) => {
      stopListening = this.onPacket(resolve);
    });
    return this.#unlessEnded(packet).finally(stopListening);
  }

  readonly onPacket = this.#packets.on.bind(this.#packets);
  readonly onClosed = this.#closings.on.bind(this.#closings);

  close(): Promise<void> {
    this.#closing ??= this.#close();
    return this.#closing;
  }

  async #close(): Promise<void> {
    this.#ending.abort(new DeviceDisconnectedException());
    try {
      await this.#bluetooth.disconnect(this.address);
    } catch (error) {
      logDebug('BleTransport', `close ble error: ${error}`);
    }
  }

  #tellUnreachable(error: unknown): never {
    if (!(error instanceof BluetoothError) || error.code !== DEVICE_UNREACHABLE) throw error;
    this.#heldBy = error.details as LinkHolder | undefined;
    throw new DeviceNotOnlineException(null, { cause: error });
  }

  async #writeTo(
    place: string | undefined,
    packets: readonly Uint8Array[],
    pauseMs: number,
  ): Promise<void> {
    const service = this.#path?.service;
    if (service === undefined || place === undefined) {
      throw new DeviceConnectionException('The controller takes no commands now');
    }
    const written = this.#bluetooth.write(this.address, service, place, packets, pauseMs);
    await this.#unlessEnded(written.catch(throwAsNotSent));
  }

  async #agreeOnMtu(step: <T>(work: Promise<T>) => Promise<T>): Promise<number> {
    const { wanted, most, isOptional } = this.#profile.mtu;
    const asked = step(this.#bluetooth.requestMtu(this.address, wanted));
    const granted = await (isOptional ? asked.catch(() => undefined) : asked);
    // Data that is cut into pieces of no length would never come to its end.
    return Math.min(Math.max(granted ?? 0, SMALLEST_MTU), most);
  }

  /** Resolves when the radio says that the controller is connected. */
  #followState(): Promise<void> {
    const bluetooth = this.#bluetooth;
    this.#untilEnd(
      bluetooth.onAdapterState((isOn) => {
        if (!isOn) this.#lose(new DeviceDisconnectedException('Bluetooth is off'));
      }),
    );
    return new Promise((resolve) => {
      this.#untilEnd(
        bluetooth.onConnectionState(({ deviceId, connected }) => {
          if (deviceId !== this.address) return;
          if (connected) {
            this.#isUp = true;
            resolve();
            // Until it is up, any news of a loss is about an earlier link.
          } else if (this.#isUp) this.#lose(new DeviceDisconnectedException());
        }),
      );
    });
  }

  /** Gives nothing for a controller that waits for firmware. */
  async #preparePath(step: <T>(work: Promise<T>) => Promise<T>): Promise<DataPath | undefined> {
    const bluetooth = this.#bluetooth;
    const deviceId = this.address;
    const { isService, isWriteCharacteristic, isNotifyCharacteristic, isImageCharacteristic } =
      this.#profile;
    const services = await step(bluetooth.services(deviceId));
    const service = services.find(({ uuid }) => isService(uuid))?.uuid;
    if (service === undefined) {
      this.#loader = services.map(({ uuid }) => loaderOfService(uuid)).find(Boolean);
      if (this.#loader) return undefined;
      throw new MissingServiceException('The device has no service for commands');
    }
    const characteristics = await step(bluetooth.characteristics(deviceId, service));
    const write = findUuid(characteristics, isWriteCharacteristic);
    const notify = findUuid(characteristics, isNotifyCharacteristic);
    this.#untilEnd(
      bluetooth.onCharacteristicValue(({ value, ...from }) => {
        if (from.deviceId === deviceId && isNotifyCharacteristic(from.characteristicUuid)) {
          this.#packets.emit(value);
        }
      }),
    );
    await step(bluetooth.enableNotifications(deviceId, service, notify));
    const image = characteristics.find(({ uuid }) => isImageCharacteristic?.(uuid))?.uuid;
    return { service, write, image };
  }

  /** While it is being opened, `open` fails instead. */
  #lose(reason: Error): void {
    if (this.#ending.signal.aborted) return;
    this.#ending.abort(reason);
    if (!this.#isOpen) return;
    logDebug('BleTransport', `lost ${this.address}: ${reason}`);
    this.#closings.emit(reason);
  }

  #untilEnd(unsubscribe: Unsubscribe): void {
    this.#ending.signal.addEventListener('abort', unsubscribe, { once: true });
  }

  #unlessEnded<T>(work: Promise<T>): Promise<T> {
    return unlessAborted(this.#ending.signal, work);
  }
}

function findUuid(
  characteristics: readonly BleCharacteristic[],
  isWanted: (uuid: string) => boolean,
): string {
  const found = characteristics.find(({ uuid }) => isWanted(uuid));
  if (!found) throw new MissingServiceException('The device has no characteristic for commands');
  return found.uuid;
}

function throwAsNotSent(cause: unknown): never {
  throw new DeviceConnectionException('The radio has not sent the packet', { cause });
}
