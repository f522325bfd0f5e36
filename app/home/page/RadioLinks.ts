import { logError } from '../../base/log';
import type { Device } from '../../device/records/Device';
import type { HomeParts } from './homeParts';

/** The user may want to switch a light again. */
const PATIENCE_MS = 15_000;

/**
 * Nobody else can have a light while it is connected by radio. Those that were connected from the
 * home page are let go a while after their last use.
 */
export class RadioLinks {
  readonly #parts: Pick<HomeParts, 'manager' | 'controllers'>;
  readonly #onFree: () => void;
  #uses = 0;
  #isWatching = false;
  #timer: ReturnType<typeof setTimeout> | undefined;

  /** `onFree` runs whenever the last of several uses has ended. */
  constructor(parts: Pick<HomeParts, 'manager' | 'controllers'>, onFree = () => {}) {
    this.#parts = parts;
    this.#onFree = onFree;
  }

  /** Until the returned function is called: other pages keep their own lights connected. */
  watch(): () => void {
    this.#isWatching = true;
    this.#releaseSoon();
    return () => {
      this.#isWatching = false;
      clearTimeout(this.#timer);
    };
  }

  /** The links stay for as long as the work takes. */
  async whileUsed<T>(work: () => Promise<T>): Promise<T> {
    this.#uses += 1;
    clearTimeout(this.#timer);
    try {
      return await work();
    } finally {
      this.#uses -= 1;
      if (this.#uses === 0) this.#onFree();
      this.#releaseSoon();
    }
  }

  #releaseSoon(): void {
    clearTimeout(this.#timer);
    if (!this.#isWatching || this.#uses > 0) return;
    this.#timer = setTimeout(() => {
      for (const device of this.#parts.manager.stored()) {
        if (device.linkFacts?.isRadio) this.#release(device);
      }
    }, PATIENCE_MS);
  }

  #release(device: Device): void {
    const released = this.#parts.controllers.of(device).disconnect();
    released.catch((error) => logError('RadioLinks', error));
  }
}
