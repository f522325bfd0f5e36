import { makeAutoObservable, reaction, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { listenersOf, operationsThrough } from '../../device/session/DeviceTarget';
import type { Lifetime } from '../../shell/Lifetime';
import type { Light } from '../Light';

/** A link may have ended before anybody noticed: what was sent then is sent again. */
const UNNOTICED_MS = 5000;
/** After that, somebody else may have switched the light, and would wonder. */
const PATIENCE_MS = 60_000;

/**
 * The power of a light whose page is open. A tap counts also while the light or the host is away, as
 * after a phone has slept: it is the first thing that the light hears when it is back.
 */
export class PowerSwitch {
  readonly #light: Light;
  /** What the user has last asked for, while it may still have to be told. */
  wanted: boolean | undefined = undefined;
  #release: readonly Unsubscribe[] = [];
  #timer: ReturnType<typeof setTimeout> | undefined;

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
    lifetime.add(() => this.#forget());
  }

  /** The light will hear of it when it is back. */
  get isWaiting(): boolean {
    return this.wanted !== undefined && this.#light.link !== 'connected';
  }

  async switchTo(on: boolean): Promise<void> {
    this.wanted = on;
    this.#forgetLater();
    if (!this.isWaiting) await this.#light.change((device) => device.turnOnOff(on));
  }

  #tellFirst(): void {
    const { target } = this.#light;
    this.#release = listenersOf(target).map((controller) =>
      // Some members of a group come later, when the user may have changed their mind.
      controller.goFirst(() =>
        operationsThrough(controller, target).turnOnOff(this.wanted === true),
      ),
    );
  }

  #forgetLater(): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.#forget(), this.isWaiting ? PATIENCE_MS : UNNOTICED_MS);
  }

  #forget(): void {
    clearTimeout(this.#timer);
    for (const release of this.#release) release();
    this.#release = [];
    runInAction(() => {
      this.wanted = undefined;
    });
  }
}
