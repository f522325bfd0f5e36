/**
 * For lights that change together: each may send once in every beat, and the next beat begins when
 * all of them are ready for it. Otherwise each would have moments of its own, and show the colors
 * under a finger at another time than the others.
 */
export class Pace {
  #beat = 0;
  #nextAt = 0;

  /** Whether somebody who has last sent in this beat may send now. */
  isOpenTo(lastBeat: number): boolean {
    return lastBeat !== this.#beat || performance.now() >= this.#nextAt;
  }

  get waitMs(): number {
    return this.#nextAt - performance.now();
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
