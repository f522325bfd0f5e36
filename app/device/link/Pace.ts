/**
 * For lights that change together: each may send once in every beat, and the next beat begins when
 * all of them are ready for it. Otherwise each would have moments of its own, and show the colors
 * under a finger at another time than the others.
 */
export class Pace {
  #beat = 0;
  #nextAt = 0;

  /**
   * How long a light has to wait that last sent in `lastBeat`; not at all if that isn't the present
   * beat.
   */
  waitMs(lastBeat: number): number {
    return lastBeat === this.#beat ? this.#nextAt - performance.now() : 0;
  }

  /** For a light that sends now. Gives the beat that this belongs to. */
  join(lastBeat: number): number {
    if (lastBeat === this.#beat) this.#beat += 1;
    return this.#beat;
  }

  /** The next beat begins only when the slowest light is ready. */
  waitFor(readyAt: number): void {
    this.#nextAt = Math.max(this.#nextAt, readyAt);
  }
}
