import { makeAutoObservable } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { Lifetime } from '../../shell/Lifetime';

/** Seconds that run out, for what must wait or is offered for a while only. */
export class Countdown {
  secondsLeft = 0;
  readonly #lifetime: Lifetime;
  #end = 0;
  #stopTimer: Unsubscribe = () => undefined;

  /** The countdown ends with `lifetime`. With `seconds`, it starts at once. */
  constructor(lifetime: Lifetime, seconds = 0) {
    this.#lifetime = lifetime;
    makeAutoObservable(this);
    if (seconds > 0) this.start(seconds);
  }

  get isRunning(): boolean {
    return this.secondsLeft > 0;
  }

  start(seconds: number): void {
    this.#stopTimer();
    // Counted from the clock: timers sleep while the phone does.
    this.#end = Date.now() + seconds * 1000;
    this.secondsLeft = seconds;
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
