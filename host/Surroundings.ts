import type { Bluetooth } from '../app/platform/Bluetooth';
import type { Http } from '../app/platform/Http';
import type { Network, NetworkInfo } from '../app/platform/Network';
import { noBluetooth } from '../app/platform/noBluetooth';
import type { HostSettings } from './HostSettings';
import { HttpClient } from './HttpClient';
import { ownNetwork } from './ownNetwork';
import { UdpNetwork } from './UdpNetwork';

/** What a host reaches beyond its own machine, and the settings that belong to it. */
export interface Surroundings extends HostSettings {
  network: Network;
  bluetooth: Bluetooth;
  http: Http;
}

/** The real ones: the local network with its controllers, and the Internet. */
export function realSurroundings(given: NetworkInfo): Surroundings {
  return {
    network: new UdpNetwork(() => ownNetwork(given)),
    bluetooth: noBluetooth,
    http: new HttpClient(),
    settings: {},
    signingKeys: {},
  };
}
