/*
 * Takes the place of the radio where there is none: what needs one rejects with a BluetoothError,
 * while asking for the state, stopping a search and disconnecting succeed.
 */
import { type Bluetooth, BluetoothError } from '../app/platform/Bluetooth';

async function refuse(): Promise<never> {
  throw new BluetoothError('-1', 'There is no Bluetooth radio here');
}

/**
 * Ignores the listener and returns an unsubscribe function that has nothing to undo.
 */
const silence = () => () => undefined;

/** A machine without a radio. */
export const noBluetooth: Bluetooth = {
  openAdapter: refuse,
  adapterState: async () => ({ available: false, discovering: false }),
  startDiscovery: refuse,
  stopDiscovery: async () => undefined,
  connect: refuse,
  disconnect: async () => undefined,
  services: refuse,
  characteristics: refuse,
  enableNotifications: refuse,
  write: refuse,
  requestMtu: refuse,
  onAdapterState: silence,
  onDevicesFound: silence,
  onConnectionState: silence,
  onCharacteristicValue: silence,
};
