import type { Unsubscribe } from '../base/events';
import { logError } from '../base/log';

/**
 * What a page, a model or a service holds while it is in use. Whatever was added is released when
 * the lifetime ends, the newest first; a release that fails does not keep the others from running.
 */
export class Lifetime {
  readonly #releases = new Set<Unsubscribe>();
  readonly #controller = new AbortController();

  get ended(): boolean {
    return this.#controller.signal.aborted;
  }

  /** Aborted at the end: for requests and cancellable work. */
  get signal(): AbortSignal {
    return this.#controller.signal;
  }

  /** Runs `release` at the end, or at once when that has passed. Call the result to do it earlier. */
  add(release: () => void): Unsubscribe {
    if (this.ended) {
      release();
      return () => undefined;
    }
    const entry = () => release();
    this.#releases.add(entry);
    return () => {
      if (this.#releases.delete(entry)) release();
    };
  }

  after(ms: number, work: () => void): Unsubscribe {
    const timer = setTimeout(() => {
      this.#releases.delete(entry);
      work();
    }, ms);
    const entry = () => clearTimeout(timer);
    if (this.ended) entry();
    else this.#releases.add(entry);
    return () => {
      if (this.#releases.delete(entry)) entry();
    };
  }

  every(ms: number, work: () => void): Unsubscribe {
    const timer = setInterval(work, ms);
    return this.add(() => clearInterval(timer));
  }

  end(): void {
    if (this.ended) return;
    this.#controller.abort();
    for (const release of [...this.#releases].reverse()) {
      try {
        release();
      } catch (error) {
        logError('Lifetime', error);
      }
    }
    this.#releases.clear();
  }
}
