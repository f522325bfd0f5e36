import { makeAutoObservable, reaction, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { listenersOf, noteAsked, operationsThrough } from '../../device/session/DeviceTarget';
import type { Lifetime } from '../../shell/Lifetime';
import type { Light } from '../Light';

/** A link may have ended before anybody noticed: what was sent then is sent again. */
const UNNOTICED_MS = 5000;
/** After that, somebody else may have switched the light, and would wonder. */
const PATIENCE_MS = 60_000;

/**
 * The power of a light whose page is open. A tap counts even while the light or the host is away, as after a phone
 * has slept: it is the first thing that the light hears when it is back.
 */
export class PowerSwitch {
  readonly #light: Light;
  /** What the user has last asked for, while it may still have to be told. */
  wanted: boolean | undefined = undefined;
  /** The tap is still to be sent: the light is back, but opening a link to it takes a moment. */
  isToCome = false;
  #release: readonly Unsubscribe[] = [];
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** By the clock on the wall: timers stand still while a phone sleeps. */
  #end = 0;

  constructor(light: Light, lifetime: Lifetime) {
    this.#light = light;
    makeAutoObservable(this);
    lifetime.add(
      reaction(
        () => this.isWaiting && { on: this.wanted },
        (waiting) => waiting && this.#tellFirst(),
      ),
    );
    lifetime.add(
      reaction(
        () => this.isWaiting,
        () => this.#forgetLater(),
      ),
    );
    lifetime.add(
      reaction(
        () => this.isOutdone,
        (isOutdone) => isOutdone && this.#forget(),
      ),
    );
    lifetime.add(() => this.#forget());
  }

  /** Whether a tap waits until the light is back. */
  get isWaiting(): boolean {
    const isLost = this.#light.link !== 'connected';
    return this.wanted !== undefined && (isLost || this.isToCome);
  }

  /** Somebody else has switched the light since. */
  get isOutdone(): boolean {
    return this.wanted !== undefined && !this.isWaiting && this.isOn !== this.wanted;
  }

  /** What the switch shows. A lost light is shown as it was before a tap that it may have missed. */
  get isOn(): boolean {
    const { isOn, state } = this.#light;
    const isGoingOff = this.isWaiting && this.wanted === false;
    return !isGoingOff && (isOn ?? state.isLightOn);
  }

  async switchTo(on: boolean): Promise<void> {
    this.wanted = on;
    this.#end = Number.POSITIVE_INFINITY;
    this.#forgetLater();
    if (!this.isWaiting) await this.#light.change((device) => device.turnOnOff(on));
  }

  #tellFirst(): void {
    const { target } = this.#light;
    const setToCome = (isToCome: boolean) => runInAction(() => (this.isToCome = isToCome));
    setToCome(true);
    this.#release = listenersOf(target).map((controller) =>
      controller.goFirst(async () => {
        if (Date.now() > this.#end) {
          this.#forget();
          return;
        }
        // Some members of a group come later, when the user may have changed their mind.
        const on = this.wanted === true;
        const told = operationsThrough(controller, target).turnOnOff(on);
        noteAsked(target, (device) => device.turnOnOff(on));
        setToCome(false);
        await told;
      }),
    );
  }

  #forgetLater(): void {
    if (Date.now() > this.#end) {
      this.#forget();
      return;
    }
    clearTimeout(this.#timer);
    const patienceMs = this.isWaiting ? PATIENCE_MS : UNNOTICED_MS;
    this.#end = Date.now() + patienceMs;
    this.#timer = setTimeout(() => this.#forget(), patienceMs);
  }

  #forget(): void {
    clearTimeout(this.#timer);
    for (const release of this.#release) release();
    this.#release = [];
    runInAction(() => {
      this.wanted = undefined;
      this.isToCome = false;
    });
  }
}
