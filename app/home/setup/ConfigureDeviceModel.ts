import { makeAutoObservable } from 'mobx';
import type { DeviceController } from '../../device/session/DeviceController';
import type { NetConfigMode, NetworkSetup } from '../../light/network/NetworkSetup';
import type { WifiForm } from '../../light/network/WifiForm';
import type { WifiCredentials } from '../../store/WifiRepository';

/** Somebody waits for it with the light in their hands. */
const JOINS_WITHIN_MS = 15_000;

/** In the order in which people get there. */
export const setupSteps = ['wifi', 'way', 'light', 'progress', 'done'] as const;
export type SetupStep = (typeof setupSteps)[number];

/** A new light on its way into the Wi-Fi, and its user on theirs through the page. */
export class ConfigureDeviceModel {
  step: SetupStep = 'wifi';
  mode: NetConfigMode = 'viaBluetooth';
  readonly form: WifiForm;
  readonly setup: NetworkSetup;
  #credentials: WifiCredentials | undefined;
  #light: DeviceController | undefined;

  constructor(form: WifiForm, setup: NetworkSetup) {
    this.form = form;
    this.setup = setup;
    makeAutoObservable(this, { form: false, setup: false });
  }

  goTo(step: SetupStep): void {
    this.step = step;
  }

  toggleMode(): void {
    this.mode = this.mode === 'viaAP' ? 'viaBluetooth' : 'viaAP';
  }

  /** From the hotspot, back to where the light is made ready for it. */
  useBluetooth(): void {
    this.mode = 'viaBluetooth';
    this.step = 'way';
  }

  /** At a second try, the light is known already. Who taps twice is on the next step by then. */
  async submitWifi(): Promise<void> {
    if (this.step !== 'wifi') return;
    this.#credentials = this.form.submit();
    if (this.#light) await this.#run(this.#light, this.#credentials);
    else this.goTo('way');
  }

  /** Looking for it may have taken a while, in which its user went on or back. */
  chooseLight(light: DeviceController): void {
    if (this.step !== 'light') return;
    this.#light = light;
    if (this.#credentials) void this.#run(light, this.#credentials);
  }

  /** Goes on where the user can do something about it: at the light, or at the network. */
  retry(): void {
    if (this.setup.stage === 'config') this.step = 'wifi';
    else {
      this.#light = undefined;
      this.step = 'light';
    }
  }

  async #run(light: DeviceController, credentials: WifiCredentials): Promise<void> {
    this.goTo('progress');
    const { mode } = this;
    const hasJoined = await this.setup.run(light, credentials, {
      mode,
      timeoutMs: JOINS_WITHIN_MS,
    });
    if (hasJoined) this.goTo('done');
  }
}
