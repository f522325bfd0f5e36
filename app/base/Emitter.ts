import type { Listener, Unsubscribe } from './events';

/** Tells its listeners of something; one that throws does not keep the others from hearing. */
export class Emitter<T> {
  readonly #listeners = new Set<Listener<T>>();

  on(listener: Listener<T>): Unsubscribe {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  }

  emit(value: T): void {
    for (const listener of this.#listeners) {
      try {
        listener(value);
      } catch (error) {
        // Reported like any error that nobody caught, after the others have heard.
        queueMicrotask(() => {
          throw error;
        });
      }
    }
  }
}
