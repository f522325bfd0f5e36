import { makeAutoObservable, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logError } from '../../base/log';
import type { Lifetime } from '../../shell/Lifetime';

/** Remembers whether the user has seen it. */
export interface HintRecord {
  isShown: () => Promise<boolean>;
  markShown: () => Promise<void>;
}

/** People who have used the thing by then need no hint. */
const PATIENCE_MS = 2500;
export const SHOWN_MS = 6000;

/** Nobody reads two at once. */
let current: FirstUse | undefined;

/**
 * The first use of something that explains itself badly. People who don't find it by themselves get a hint, once
 * ever. None is shown beside another one, or before it is known that the user hasn't seen it.
 */
export class FirstUse {
  readonly #record: HintRecord;
  readonly #lifetime: Lifetime;
  isHintShown = false;
  #isKnown = false;
  #stopWaiting: Unsubscribe | undefined;

  /** `isInSight` tells whether the user could use it now. */
  constructor(record: HintRecord, isInSight: () => boolean, lifetime: Lifetime) {
    this.#record = record;
    this.#lifetime = lifetime;
    makeAutoObservable(this);
    lifetime.add(() => this.#hide());
    void this.#begin(isInSight);
  }

  /** The user does it. */
  use(): void {
    this.#hide();
    if (this.#isKnown) return;
    this.#isKnown = true;
    if (this.#stopWaiting) this.#remember();
  }

  async #begin(isInSight: () => boolean): Promise<void> {
    try {
      if (await this.#record.isShown()) return;
    } catch (error) {
      logError('FirstUse', error);
      return;
    }
    if (this.#isKnown) this.#remember();
    else {
      this.#stopWaiting = this.#lifetime.every(PATIENCE_MS, () => {
        if (!current && isInSight()) this.#show();
      });
    }
  }

  #show(): void {
    current = this;
    this.#isKnown = true;
    runInAction(() => {
      this.isHintShown = true;
    });
    this.#remember();
    this.#lifetime.after(SHOWN_MS, () => this.#hide());
  }

  #hide(): void {
    if (current === this) current = undefined;
    runInAction(() => {
      this.isHintShown = false;
    });
  }

  #remember(): void {
    this.#stopWaiting?.();
    this.#record.markShown().catch((error) => logError('FirstUse', error));
  }
}
