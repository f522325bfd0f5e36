import type { Listener, Unsubscribe } from '../base/events';

export interface BleAdapterState {
  available: boolean;
  discovering: boolean;
}

/** Who else has the link of a device that has only one. */
export type LinkHolder = { phone: string } | 'firmware';

export interface BleFoundDevice {
  name: string;
  /** The radio's own identifier of the device, used in every later call. */
  id: string;
  /** dBm; 0 when unknown. */
  rssi: number;
  /** Milliseconds since it was heard; absent when that has just been. */
  heardAgo?: number;
  /** By the UUID text of the service. */
  serviceData?: Record<string, Uint8Array>;
  manufacturerData?: Uint8Array;
  /** Absent while it is free for this phone. */
  heldBy?: LinkHolder;
}

export interface BleConnectionState {
  deviceId: string;
  connected: boolean;
}

export interface BleCharacteristicValue {
  deviceId: string;
  serviceUuid: string;
  characteristicUuid: string;
  value: Uint8Array;
}

export interface BleService {
  uuid: string;
  isPrimary: boolean;
}

export interface BleCharacteristic {
  uuid: string;
  supportRead: boolean;
  supportWrite: boolean;
  supportWriteNoResponse: boolean;
  supportNotify: boolean;
  supportIndicate: boolean;
}

/** The phone's Bluetooth LE radio. A refused call rejects with a `BluetoothError`. */
export interface Bluetooth {
  openAdapter(): Promise<void>;
  adapterState(): Promise<BleAdapterState>;
  startDiscovery(options: { clear: boolean; aliveMs: number }): Promise<void>;
  stopDiscovery(): Promise<void>;
  /** The link is up when `onConnectionState` says so, not when this resolves. */
  connect(deviceId: string, timeoutMs: number): Promise<void>;
  disconnect(deviceId: string): Promise<void>;
  services(deviceId: string): Promise<BleService[]>;
  characteristics(deviceId: string, serviceUuid: string): Promise<BleCharacteristic[]>;
  enableNotifications(
    deviceId: string,
    serviceUuid: string,
    characteristicUuid: string,
  ): Promise<void>;
  /**
   * Writes the packets in order, `pauseMs` apart and so long after the last one before them.
   * Without a pause, each waits until the device has taken the one before. Resolves when all
   * have left.
   */
  write(
    deviceId: string,
    serviceUuid: string,
    characteristicUuid: string,
    packets: readonly Uint8Array[],
    pauseMs?: number,
  ): Promise<void>;
  requestMtu(deviceId: string, mtu: number): Promise<number | undefined>;

  onAdapterState(listener: Listener<boolean>): Unsubscribe;
  /** Every event carries all devices seen within the alive time. */
  onDevicesFound(listener: Listener<BleFoundDevice[]>): Unsubscribe;
  onConnectionState(listener: Listener<BleConnectionState>): Unsubscribe;
  onCharacteristicValue(listener: Listener<BleCharacteristicValue>): Unsubscribe;
}

/**
 * Code of the error when a device that is to be connected doesn't answer. If that is because somebody else
 * has its link, the details are the `LinkHolder`.
 */
export const DEVICE_UNREACHABLE = '10002';

/** Code of the error when the phone's user doesn't let the app use the radio. */
export const RADIO_ACCESS_REFUSED = 'accessRefused';

export class BluetoothError extends Error {
  readonly code: string;
  readonly details: unknown;

  constructor(code: string, message?: string, details?: unknown) {
    super(message);
    this.name = 'BluetoothError';
    this.code = code;
    this.details = details;
  }

  override toString(): string {
    return `BluetoothError(${this.code}, ${this.message})`;
  }
}
