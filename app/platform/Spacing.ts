import { Mutex } from '../base/Mutex';
import { pause } from '../base/waiting';

interface Waiting {
  packets: readonly Uint8Array[];
  sent: Promise<void>;
}

/**
 * Keeps packets apart for controllers, which lose those that come faster. The page has a line of waiting, too:
 * `SendQueue` tells what each is for.
 */
export class Spacing {
  readonly #turns = new Mutex();
  readonly #wait: (ms: number) => Promise<void>;
  readonly #waiting = new Map<string, Waiting>();
  /** When the last packet left. */
  #leftAt = Number.NEGATIVE_INFINITY;

  constructor(wait: (ms: number) => Promise<void> = pause) {
    this.#wait = wait;
  }

  /**
   * Nothing comes between packets that are sent together. While those of a `topic` still wait, newer
   * ones take their place: the light gets the value of this moment, not of the one before.
   */
  send(
    packets: readonly Uint8Array[],
    pauseMs: number,
    transmit: (packet: Uint8Array) => Promise<void>,
    topic?: string,
  ): Promise<void> {
    const waiting = topic === undefined ? undefined : this.#waiting.get(topic);
    if (waiting) {
      waiting.packets = packets;
      return waiting.sent;
    }
    const own: Waiting = { packets, sent: Promise.resolve() };
    if (topic !== undefined) this.#waiting.set(topic, own);
    own.sent = this.#turns.run(async () => {
      for (let next = 0; next < own.packets.length; next += 1) {
        const early = this.#leftAt + pauseMs - performance.now();
        if (early > 0) await this.#wait(early);
        if (topic !== undefined && next === 0) this.#waiting.delete(topic);
        await transmit(own.packets[next] as Uint8Array);
        this.#leftAt = performance.now();
      }
    });
    return own.sent;
  }
}
