import { makeAutoObservable } from 'mobx';
import { madeOnce } from '../../base/madeOnce';
import { Countdown } from '../../common/waiting/Countdown';
import type { DeviceController } from '../../device/session/DeviceController';
import type { Lifetime } from '../../shell/Lifetime';

/** So many mistakes cost no time. */
const FREE_MISTAKES = 3;
const FIRST_PAUSE_SECONDS = 10;
const LONGEST_PAUSE_SECONDS = 300;

/** Kept with the light: leaving the page and coming back doesn't begin the count anew. */
const mistakesAt = madeOnce((_: DeviceController) => ({ count: 0, pauseEnds: 0 }));

/** A password that somebody enters; whoever guesses has to wait longer and longer. */
export class PasswordEntry {
  readonly #controller: DeviceController;
  readonly #isRight: (entry: string) => boolean;
  readonly pause: Countdown;
  text = '';
  isWrong = false;

  constructor(
    controller: DeviceController,
    isRight: (entry: string) => boolean,
    lifetime: Lifetime,
  ) {
    this.#controller = controller;
    this.#isRight = isRight;
    const { pauseEnds } = mistakesAt(controller);
    this.pause = new Countdown(lifetime, Math.ceil((pauseEnds - Date.now()) / 1000));
    makeAutoObservable(this, { pause: false });
  }

  enter(text: string): void {
    this.text = text;
    this.isWrong = false;
  }

  /** Whether it is the password. */
  check(): boolean {
    if (this.pause.isRunning) return false;
    const mistakes = mistakesAt(this.#controller);
    if (this.#isRight(this.text)) {
      mistakes.count = 0;
      return true;
    }
    this.text = '';
    this.isWrong = true;
    mistakes.count += 1;
    const doubled = FIRST_PAUSE_SECONDS * 2 ** (mistakes.count - FREE_MISTAKES);
    const seconds = mistakes.count < FREE_MISTAKES ? 0 : Math.min(doubled, LONGEST_PAUSE_SECONDS);
    mistakes.pauseEnds = Date.now() + seconds * 1000;
    if (seconds > 0) this.pause.start(seconds);
    return false;
  }
}
