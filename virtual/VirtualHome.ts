import type { Bluetooth } from '../app/platform/Bluetooth';
import type { Http } from '../app/platform/Http';
import type { Network } from '../app/platform/Network';
import type { Settings } from '../app/platform/Settings';
import { VirtualCloud } from './cloud/VirtualCloud';
import { homeLights } from './controllers/homeLights';
import { SimulatedLan } from './controllers/SimulatedLan';
import { VirtualRadio } from './radio/VirtualRadio';
import { SimulatedNetwork } from './SimulatedNetwork';

const SUBNET = '192.168.77';
const PHONE_ADDRESS = `${SUBNET}.2`;

/** A home inside this process: all that the app meets outside, without any hardware. */
export class VirtualHome {
  /** Where the home's controllers join. */
  readonly wifi = new SimulatedNetwork({ wifiName: 'Virtual home', realPauses: true });
  /** The phone's own place in it. */
  readonly network: Network = this.wifi.join(PHONE_ADDRESS);
  /** Its lights, which can be unplugged and plugged in elsewhere. */
  readonly lan = new SimulatedLan(this.wifi, SUBNET);
  /** The phone's radio, and who is near it. */
  readonly radio = new VirtualRadio({ connectMs: 300 });
  readonly bluetooth: Bluetooth = this.radio;
  readonly http: Http;
  readonly cloud: VirtualCloud;
  /** What the owner of a real home writes into the settings file. */
  readonly settings: Settings;
  readonly signingKeys: Readonly<Record<string, string>>;

  private constructor(http: Http, cloud: VirtualCloud) {
    this.http = http;
    this.cloud = cloud;
    this.settings = cloud.settings;
    this.signingKeys = cloud.signingKeys;
  }

  /**
   * The home's cloud listens on this machine, where `http` reaches it. With a file, its accounts
   * are still there the next time.
   */
  static async open(http: Http, cloudFile?: string): Promise<VirtualHome> {
    const home = new VirtualHome(http, await VirtualCloud.start(cloudFile));
    for (const { light, over } of homeLights()) {
      if (over.includes('lan')) await home.lan.plugIn(light);
      if (over.includes('bluetooth')) home.radio.place(light);
    }
    return home;
  }

  async close(): Promise<void> {
    await this.cloud.close();
  }
}
