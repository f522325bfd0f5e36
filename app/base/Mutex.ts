/** Lets one piece of work in at a time, in the order they came. */
export class Mutex {
  readonly #waiting: (() => void)[] = [];
  #held = false;

  /** Whoever comes now has to wait. */
  get isHeld(): boolean {
    return this.#held;
  }

  async run<T>(work: () => T | Promise<T>): Promise<T> {
    if (this.#held) await new Promise<void>((enter) => this.#waiting.push(enter));
    this.#held = true;
    try {
      return await work();
    } finally {
      const next = this.#waiting.shift();
      if (next) next();
      else this.#held = false;
    }
  }
}
