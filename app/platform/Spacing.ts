import { Mutex } from '../base/Mutex';
import { pause } from '../base/waiting';

/** Keeps packets apart for controllers, which lose those that come faster. */
export class Spacing {
  readonly #turns = new Mutex();
  readonly #wait: (ms: number) => Promise<void>;
  /** When the last packet left. */
  #leftAt = Number.NEGATIVE_INFINITY;

  constructor(wait: (ms: number) => Promise<void> = pause) {
    this.#wait = wait;
  }

  /** Nothing comes between packets that are sent together. */
  send(
    packets: readonly Uint8Array[],
    pauseMs: number,
    transmit: (packet: Uint8Array) => Promise<void>,
  ): Promise<void> {
    return this.#turns.run(async () => {
      for (const packet of packets) {
        const early = this.#leftAt + pauseMs - performance.now();
        if (early > 0) await this.#wait(early);
        await transmit(packet);
        this.#leftAt = performance.now();
      }
    });
  }
}
