/**
 * For lights that change together: each may send once in every beat, and the next beat begins when
 * all of them are ready for it. Otherwise each would have moments of its own, and show the colors
 * under a finger at another time than the others.
 */
export class Pace {
  #beat = 0;
  #nextAt = 0;

  /** For somebody who has last sent in this beat; whoever hasn't sent in the present one may at once. */
  waitMs(lastBeat: number): number {
    return lastBeat === this.#beat ? this.#nextAt - performance.now() : 0;
  }

  /** Gives the beat in which somebody sends. */
  join(lastBeat: number): number {
    if (lastBeat === this.#beat) this.#beat += 1;
    return this.#beat;
  }

  /** Nobody is left behind. */
  waitFor(readyAt: number): void {
    this.#nextAt = Math.max(this.#nextAt, readyAt);
  }
}
