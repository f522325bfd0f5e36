import { makeAutoObservable } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { Lifetime } from '../../shell/Lifetime';

/** Time until another code may be asked for. */
const duration = 600;

export class Countdown {
  secondsLeft = 0;
  readonly #lifetime: Lifetime;
  #end = 0;
  #stopTimer: Unsubscribe = () => undefined;

  /** It ends with `lifetime`. */
  constructor(lifetime: Lifetime) {
    this.#lifetime = lifetime;
    makeAutoObservable(this);
  }

  get isRunning(): boolean {
    return this.secondsLeft > 0;
  }

  start(): void {
    this.#stopTimer();
    // Counted from the clock: timers sleep while the phone does.
    this.#end = Date.now() + duration * 1000;
    this.secondsLeft = duration;
    this.#stopTimer = this.#lifetime.every(1000, () => this.update());
  }

  stop(): void {
    this.#stopTimer();
    this.secondsLeft = 0;
  }

  update(): void {
    this.secondsLeft = Math.max(0, Math.ceil((this.#end - Date.now()) / 1000));
    if (this.secondsLeft === 0) this.#stopTimer();
  }
}
