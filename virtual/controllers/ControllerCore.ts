import { Emitter } from '../../app/base/Emitter';
import {
  type DeviceConfigData,
  defaultDeviceConfig,
} from '../../app/device/records/DeviceConfigData';
import { ControllerClock } from './ControllerClock';
import { ControllerMemory } from './ControllerMemory';

/** An answer still leaves before a restart. */
const LAST_WORD_MS = 300;
const RESTART_MS = 1500;

/** What commands change and reports tell, whichever way the controller speaks. */
export abstract class ControllerCore {
  readonly model: number;
  readonly mac: string;
  name: string;
  /** What the controller reports of itself. */
  config: DeviceConfigData = defaultDeviceConfig();
  /** What the controller keeps beside that. */
  readonly memory = new ControllerMemory();
  /** By which it runs its timers. */
  readonly clock = new ControllerClock();

  /** The controllers that this one leads, by their addresses in the set. */
  abstract readonly members: ReadonlyMap<number, ControllerCore>;
  /** What it has told them, by the address and, in the last byte, the ports: each place is like one light. */
  abstract readonly lamps: Map<number, ControllerCore>;

  /** The other controllers of a set that have power. */
  abstract othersIn(groupId: number): readonly ControllerCore[];

  /** Hears and says nothing, as if it had no power. */
  silent = false;
  /** The controller runs its loader, and does nothing until it has firmware. */
  waitsForFirmware = false;
  /** Whether it gets into a Wi-Fi network with this password. */
  joinsWifi: (ssid: string, password: string) => Promise<boolean> = async () => true;

  readonly #restarts = new Emitter<void>();
  /** Only the newest question waits for the button: somebody who asks again has given up the one before. */
  #buttonWait: { press: () => void; timer: ReturnType<typeof setTimeout> } | undefined;

  constructor({ name, model, mac }: { name: string; model: number; mac: string }) {
    this.name = name;
    this.model = model;
    this.mac = mac.toUpperCase();
  }

  /** All that it tells of itself, as its family writes it. */
  abstract report(): number[];

  /** Restarts the controller: it ends all links, and isn't heard for a moment. */
  restart(change: () => void): void {
    setTimeout(() => {
      this.silent = true;
      change();
      this.#restarts.emit();
      setTimeout(() => {
        this.silent = false;
      }, RESTART_MS);
    }, LAST_WORD_MS);
  }

  readonly onRestart = this.#restarts.on.bind(this.#restarts);

  /** Somebody presses the button on its housing. */
  pressButton(): void {
    this.#buttonWait?.press();
  }

  /** Whether the button was pressed in time. */
  awaitButton(patienceMs: number): Promise<boolean> {
    clearTimeout(this.#buttonWait?.timer);
    return new Promise((resolve) => {
      const settle = (pressed: boolean) => {
        clearTimeout(timer);
        this.#buttonWait = undefined;
        resolve(pressed);
      };
      const timer = setTimeout(settle, patienceMs, false);
      this.#buttonWait = { press: () => settle(true), timer };
    });
  }
}
