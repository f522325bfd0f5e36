import type { Bluetooth } from '../app/platform/Bluetooth';
import type { Network, NetworkInfo } from '../app/platform/Network';
import type { HostSettings } from './HostSettings';
import { ownNetwork } from './ownNetwork';
import { loadNoble } from './radio/loadNoble';
import { NobleBluetooth } from './radio/NobleBluetooth';
import { UdpNetwork } from './UdpNetwork';

/** What a host reaches beyond its own machine, and the settings that belong to it. */
export interface Surroundings extends HostSettings {
  network: Network;
  bluetooth: Bluetooth;
}

/** The real ones: the local network and the radio of this machine. */
export function realSurroundings(given: NetworkInfo): Surroundings {
  return {
    network: new UdpNetwork(() => ownNetwork(given)),
    bluetooth: new NobleBluetooth(loadNoble),
    settings: {},
    signingKeys: {},
    loaderKeys: {},
  };
}
