import type { Bluetooth } from '../app/platform/Bluetooth';
import type { Http } from '../app/platform/Http';
import type { Network } from '../app/platform/Network';
import { noBluetooth } from '../app/platform/noBluetooth';
import type { Settings } from '../app/platform/Settings';
import { SimulatedNetwork } from './SimulatedNetwork';

const PHONE_ADDRESS = '192.168.77.2';

/** A home inside this process: all that the app meets outside, without any hardware. */
export class VirtualHome {
  /** Where the home's controllers join. */
  readonly wifi = new SimulatedNetwork({ wifiName: 'Virtual home', realPauses: true });
  /** The phone's own place in it. */
  readonly network: Network = this.wifi.join(PHONE_ADDRESS);
  readonly bluetooth: Bluetooth = noBluetooth;
  readonly http: Http = {
    request: async ({ url }) => {
      throw new Error(`Nothing in the virtual home answers ${url}`);
    },
  };
  /** What the owner of a real home writes into the settings file. */
  readonly settings: Settings = {};
  readonly signingKeys: Readonly<Record<string, string>> = {};
}
