import { Emitter } from '../../base/Emitter';
import type { Listener, Unsubscribe } from '../../base/events';
import type {
  BleCharacteristicValue,
  BleConnectionState,
  BleFoundDevice,
  Bluetooth,
} from '../Bluetooth';
import type { PassedThrough } from './protocol';

/** The host's radio, whose links and searches end with the host. */
export function remoteBluetooth(calls: PassedThrough['bluetooth']) {
  const adapterStates = new Emitter<boolean>();
  const foundDevices = new Emitter<BleFoundDevice[]>();
  const connectionStates = new Emitter<BleConnectionState>();
  const characteristicValues = new Emitter<BleCharacteristicValue>();
  const connected = new Set<string>();
  let wasLost = false;

  const bluetooth: Bluetooth = {
    ...calls,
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
      wasLost = true;
      const deviceIds = [...connected];
      connected.clear();
      for (const deviceId of deviceIds) connectionStates.emit({ deviceId, connected: false });
    },
    /** Searches begin anew, maybe with a radio that wasn't there before. */
    async hostBack() {
      // The radio starts when it is first asked, and some systems then ask their users.
      if (!wasLost) return;
      const { available } = await calls.adapterState();
      adapterStates.emit(available);
    },
  };
}
