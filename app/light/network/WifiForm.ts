import { makeAutoObservable, runInAction } from 'mobx';
import { logDebug, logWarn } from '../../base/log';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { Network } from '../../platform/Network';
import { preference } from '../../shell/preferences';
import type { WifiCredentials, WifiRepository } from '../../store/WifiRepository';

/** Names are counted in bytes. */
const LONGEST_NAME = 32;

/** For phones that don't tell in which network they are, or are in the light's own at a second try. */
const lastNetwork = preference('network:last', 'string');

export interface WifiFormParts {
  network: Pick<Network, 'wifiName'>;
  wifi: Pick<WifiRepository, 'find' | 'save'>;
}

/** Whether a Wi-Fi network is that of a light of this model, which isn't in any other yet. */
export const isOwnWifi = (wifiName: string, { name }: DeviceModel) => wifiName.startsWith(name);

/** The network that a light is to join: the phone's own, unless the user names another. */
export class WifiForm {
  ssid = '';
  password = '';
  /** The network that the phone is in, if it tells. */
  current: string | undefined = undefined;
  /** The phone hasn't told yet in which network it is. */
  isAsking = true;
  readonly #parts: WifiFormParts;
  #isPasswordTyped = false;

  constructor(parts: WifiFormParts) {
    this.#parts = parts;
    makeAutoObservable(this);
    logDebug('WifiForm', 'network config init!!');
  }

  /** Whether a network can have this name. Any password will do, and an open network needs none. */
  get isComplete(): boolean {
    const length = new TextEncoder().encode(this.ssid).length;
    return length > 0 && length <= LONGEST_NAME;
  }

  /** Most phones tell at once in which network they are: what the page asks needn't change then. */
  get isForCurrent(): boolean {
    return this.ssid === (this.isAsking ? '' : this.current);
  }

  /** What is in the fields already stays. */
  async load(model: DeviceModel): Promise<void> {
    const own = await this.#parts.network.wifiName();
    const current = own === undefined || isOwnWifi(own, model) ? undefined : own;
    runInAction(() => {
      this.current = current;
      this.isAsking = false;
    });
    if (current !== undefined) logDebug('WifiForm', `availableWifi: ${current}`);
    const ssid = current ?? lastNetwork.get();
    if (ssid !== undefined && this.ssid === '') await this.setSsid(ssid);
  }

  /** A network that was used before brings its password along. */
  async setSsid(ssid: string): Promise<void> {
    this.ssid = ssid;
    if (this.#isPasswordTyped) return;
    const { password = '' } = (await this.#parts.wifi.find(ssid)) ?? {};
    runInAction(() => {
      if (this.ssid === ssid && !this.#isPasswordTyped) this.password = password;
    });
  }

  setPassword(password: string): void {
    this.#isPasswordTyped = true;
    this.password = password;
  }

  /** Gives what is in the fields. It is kept for the next time, which nobody waits for. */
  submit(): WifiCredentials {
    const credentials = { ssid: this.ssid, password: this.password };
    logDebug('WifiForm', `ssid = ${credentials.ssid}`);
    lastNetwork.keep(credentials.ssid);
    this.#parts.wifi.save(credentials).catch((error) => logWarn('WifiForm', `not kept: ${error}`));
    return credentials;
  }
}
