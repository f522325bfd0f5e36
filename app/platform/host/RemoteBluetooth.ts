import { Emitter } from '../../base/Emitter';
import type { Listener, Unsubscribe } from '../../base/events';
import {
  type BleCharacteristicValue,
  type BleConnectionState,
  type BleFoundDevice,
  type Bluetooth,
  BluetoothError,
} from '../Bluetooth';
import type { PassedThrough } from './protocol';

type DiscoveryOptions = Parameters<Bluetooth['startDiscovery']>[0];

/** The host's radio, and what it must be asked again after a new start. */
export function remoteBluetooth(calls: PassedThrough['bluetooth']) {
  const adapterStates = new Emitter<boolean>();
  const foundDevices = new Emitter<BleFoundDevice[]>();
  const connectionStates = new Emitter<BleConnectionState>();
  const characteristicValues = new Emitter<BleCharacteristicValue>();
  const connected = new Set<string>();
  let opened = false;
  let discovery: DiscoveryOptions | undefined;

  const bluetooth: Bluetooth = {
    ...calls,
    async openAdapter() {
      await calls.openAdapter();
      opened = true;
    },
    async startDiscovery(options) {
      await calls.startDiscovery(options);
      discovery = options;
    },
    async stopDiscovery() {
      discovery = undefined;
      await calls.stopDiscovery();
    },
    onAdapterState: (listener: Listener<boolean>): Unsubscribe => adapterStates.on(listener),
    onDevicesFound: (listener: Listener<BleFoundDevice[]>) => foundDevices.on(listener),
    onConnectionState: (listener: Listener<BleConnectionState>) => connectionStates.on(listener),
    onCharacteristicValue: (listener: Listener<BleCharacteristicValue>) =>
      characteristicValues.on(listener),
  };

  return {
    bluetooth,
    events: {
      adapterState: (on: boolean) => adapterStates.emit(on),
      devicesFound: (devices: BleFoundDevice[]) => foundDevices.emit(devices),
      connectionState(state: BleConnectionState) {
        if (state.connected) connected.add(state.deviceId);
        else connected.delete(state.deviceId);
        connectionStates.emit(state);
      },
      characteristicValue: (value: BleCharacteristicValue) => characteristicValues.emit(value),
    },
    /** The host ends the links of a page that is gone. */
    hostLost() {
      const deviceIds = [...connected];
      connected.clear();
      for (const deviceId of deviceIds) connectionStates.emit({ deviceId, connected: false });
    },
    async hostBack() {
      try {
        if (opened) await calls.openAdapter();
        if (discovery) await calls.startDiscovery(discovery);
      } catch (error) {
        // Of a radio whose host is gone again, nobody knows anything.
        if (error instanceof BluetoothError) adapterStates.emit(false);
      }
    },
  };
}
