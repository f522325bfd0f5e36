import { Emitter } from '../base/Emitter';
import { pause, within } from '../base/waiting';
import {
  type BleCharacteristicValue,
  type BleConnectionState,
  type BleFoundDevice,
  BluetoothError,
} from './Bluetooth';
import { Spacing } from './Spacing';

/** Radios sometimes don't send a packet, and mostly do when they are asked again. */
const SENDING_MS = 500;
const RETRY_PAUSE_MS = 150;
/** After so long without a response, Bluetooth itself counts a link as broken. */
const RESPONSE_MS = 30_000;

/** What every radio shares: who listens to it, and packets at intervals. */
export abstract class PacedBluetooth {
  protected readonly adapterStates = new Emitter<boolean>();
  protected readonly foundDevices = new Emitter<BleFoundDevice[]>();
  protected readonly connectionStates = new Emitter<BleConnectionState>();
  protected readonly values = new Emitter<BleCharacteristicValue>();
  /** A queue for each link, so that nothing that waited for an earlier link goes over the next. */
  readonly #spacings = new Map<string, Spacing>();

  constructor() {
    this.connectionStates.on(({ deviceId, connected }) => {
      if (connected) this.#spacings.set(deviceId, new Spacing());
      else this.#spacings.delete(deviceId);
    });
  }

  readonly onAdapterState = this.adapterStates.on.bind(this.adapterStates);
  readonly onDevicesFound = this.foundDevices.on.bind(this.foundDevices);
  readonly onConnectionState = this.connectionStates.on.bind(this.connectionStates);
  readonly onCharacteristicValue = this.values.on.bind(this.values);

  /** Hands one packet to the radio, and rejects when that doesn't send it. */
  protected abstract transmit(
    deviceId: string,
    serviceUuid: string,
    characteristicUuid: string,
    packet: Uint8Array,
    waitForResponse: boolean,
  ): Promise<void>;

  async write(
    deviceId: string,
    serviceUuid: string,
    characteristicUuid: string,
    packets: readonly Uint8Array[],
    pauseMs = 0,
  ): Promise<void> {
    const spacing = this.#spacings.get(deviceId);
    if (!spacing) throw notConnected(deviceId);
    const waitForResponse = pauseMs === 0;
    const transmit = async (packet: Uint8Array) => {
      if (this.#spacings.get(deviceId) !== spacing) throw notConnected(deviceId);
      await within(
        waitForResponse ? RESPONSE_MS : SENDING_MS,
        this.transmit(deviceId, serviceUuid, characteristicUuid, packet, waitForResponse),
      );
    };
    const insist = (packet: Uint8Array) =>
      transmit(packet).catch(async () => {
        await pause(RETRY_PAUSE_MS);
        await transmit(packet);
      });
    await spacing.send(packets, pauseMs, waitForResponse ? transmit : insist);
  }
}

export function notConnected(deviceId: string): BluetoothError {
  return new BluetoothError('-1', `${deviceId} is not connected`);
}
