/** Lets one piece of work in at a time, or as many as it is told, in the order they came. */
export class Mutex {
  readonly #waiting: (() => void)[] = [];
  readonly #room: number;
  #inside = 0;

  constructor(room = 1) {
    this.#room = room;
  }

  /** Whether the next caller has to wait. */
  get isHeld(): boolean {
    return this.#inside >= this.#room;
  }

  async run<T>(work: () => T | Promise<T>): Promise<T> {
    // A caller that has finished hands its place to the next one.
    if (this.isHeld) await new Promise<void>((enter) => this.#waiting.push(enter));
    else this.#inside += 1;
    try {
      return await work();
    } finally {
      const next = this.#waiting.shift();
      if (next) next();
      else this.#inside -= 1;
    }
  }
}
