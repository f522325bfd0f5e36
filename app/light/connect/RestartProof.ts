import { makeAutoObservable, runInAction, when } from 'mobx';
import { WordedException } from '../../base/WordedException';
import { Countdown } from '../../common/waiting/Countdown';
import { DeviceNotOnlineException } from '../../device/command/DeviceExceptions';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import type { Lifetime } from '../../shell/Lifetime';
import type { reachByRadio } from './overRadio';

/** Nobody gets at the plug of a lamp that is built in: its fuse has to be found first. */
export const VALID_SECONDS = 600;
/** A light may have restarted so quickly that nobody has noticed. */
const UNNOTICED_MS = 30_000;
const SEARCH_MS = 15_000;

/**
 * Somebody who presses the button of a controller, and then takes its power away for a moment, must stand beside it.
 * The code that the controller gives them allows what nobody else may do.
 */
export class RestartProof {
  code: string | undefined = undefined;
  hasRestarted = false;
  readonly countdown: Countdown;
  readonly #controller: DeviceController;
  readonly #reach: typeof reachByRadio;
  readonly #lifetime: Lifetime;

  constructor(controller: DeviceController, reach: typeof reachByRadio, lifetime: Lifetime) {
    this.#controller = controller;
    this.#reach = reach;
    this.#lifetime = lifetime;
    this.countdown = new Countdown(lifetime);
    makeAutoObservable(this, { countdown: false });
  }

  get isExpired(): boolean {
    return this.code !== undefined && !this.countdown.isRunning;
  }

  /** Takes until somebody presses the button. */
  async ask(signal: AbortSignal): Promise<void> {
    const { device, operations } = this.#controller;
    const code = await operations.getVerificationCode({ validSeconds: VALID_SECONDS, signal });
    if (this.#lifetime.ended) return;
    this.#setToRestart(true);
    this.#lifetime.add(() => this.#setToRestart(false));
    runInAction(() => {
      this.code = code;
    });
    this.countdown.start(VALID_SECONDS);
    const goOn = () =>
      runInAction(() => {
        this.hasRestarted = true;
      });
    this.#lifetime.add(when(() => !device.isConnected, goOn));
    this.#lifetime.after(UNNOTICED_MS, goOn);
  }

  /** The controller's open pages then know why it goes, and don't ask about it. */
  #setToRestart(isToRestart: boolean): void {
    runInAction(() => {
      this.#controller.device.isToRestart = isToRestart;
    });
  }

  /** Only over a link on which it listens to such codes, and without the password that they want to do without. */
  async findAgain(signal: AbortSignal): Promise<void> {
    const { device } = this.#controller;
    if (device.isConnected && device.linkFacts?.tellsPassword) return;
    try {
      await this.#reach(this.#controller, SEARCH_MS, signal);
    } catch (error) {
      if (!(error instanceof DeviceNotOnlineException)) throw error;
      throw new WordedException('Not back yet', messages.deviceNotFoundEnsureRestarted);
    }
  }
}
