import { logDebug } from '../../../base/log';
import type { ExtendedLayerPdu } from '../layers/ExtendedLayerPdu';
import type { LowerTransportAccessPdu, Segment } from '../layers/lowerTransport';
import { valuesText } from './messageText';

export type SegmentPdu = ExtendedLayerPdu<LowerTransportAccessPdu & { segment: Segment }>;

export interface CollectorEvents {
  /** All segments are there. Called once. */
  deliver(segments: readonly SegmentPdu[]): void;
  /** Tells the sender which segments have arrived. Never rejects. */
  acknowledge(blockAck: number): Promise<void>;
}

/** Puts one long message together, and has its sender repeat the segments that are missing. */
export class SegmentedMessageCollector {
  readonly #segments = new Map<number, SegmentPdu>();
  readonly #events: CollectorEvents;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #isComplete = false;
  /** The sender is just being told. */
  #isAcknowledging = false;

  constructor(events: CollectorEvents) {
    this.#events = events;
  }

  collect(pdu: SegmentPdu): void {
    const { segO, segN } = pdu.pdu.segment;
    // The sender hasn't heard that everything is there.
    if (this.#isComplete) {
      void this.#acknowledge();
      return;
    }
    this.#segments.set(segO, pdu);
    this.#isComplete = this.#segments.size > segN;
    const values = { allSegmentsReceived: this.#isComplete, blockAck: this.#blockAck };
    logDebug('SegmentedMessageCollector', `${valuesText(values)}\n`);
    if (this.#isComplete || segO === segN) void this.#acknowledge();
    else this.#timer ??= setTimeout(() => void this.#acknowledge(), 150 + 50 * pdu.ttl);
    if (this.#isComplete) this.#events.deliver([...this.#segments.values()]);
  }

  end(): void {
    clearTimeout(this.#timer);
    this.#timer = undefined;
  }

  get #blockAck(): number {
    return [...this.#segments.keys()].reduce((sum, segO) => sum + 2 ** segO, 0);
  }

  /**
   * Lights repeat all segments until they hear that those have come, and each repetition would be answered once more:
   * the user's own messages would have to wait for seconds. So only one such answer at a time is on its way.
   */
  async #acknowledge(): Promise<void> {
    this.end();
    if (this.#isAcknowledging) return;
    this.#isAcknowledging = true;
    for (let told: number | undefined; told !== this.#blockAck; ) {
      told = this.#blockAck;
      await this.#events.acknowledge(told);
    }
    this.#isAcknowledging = false;
  }
}
