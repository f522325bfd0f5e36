/** Over several lights, a packet may be overtaken by as many. */
const WINDOW = 64;

interface Sender {
  highest: number;
  /** The numbers above `floor` that were taken. */
  readonly taken: Set<number>;
  /** All numbers up to this one count as taken. */
  floor: number;
}

/**
 * Knows which packets of each sender have been taken, so that nobody can record a packet and send it again. A packet
 * that was only slower than the next is still taken.
 */
export class HeardNumbers {
  readonly #senders = new Map<number, Sender>();

  /** `before` has the highest number of each address over links that have ended. */
  constructor(before: ReadonlyMap<number, number>) {
    for (const [src, floor] of before) {
      this.#senders.set(src, { highest: floor, taken: new Set(), floor });
    }
  }

  /** Gives whether the packet with this number is heard for the first time. */
  take(src: number, number: number): boolean {
    const sender = this.#senders.get(src) ?? { highest: -1, taken: new Set<number>(), floor: -1 };
    this.#senders.set(src, sender);
    if (number <= sender.floor || sender.taken.has(number)) return false;
    sender.taken.add(number);
    if (number <= sender.highest) return true;
    sender.highest = number;
    sender.floor = Math.max(sender.floor, number - WINDOW);
    for (const each of sender.taken) if (each <= sender.floor) sender.taken.delete(each);
    return true;
  }

  get highest(): [src: number, number: number][] {
    return [...this.#senders].map(([src, { highest }]) => [src, highest]);
  }
}
