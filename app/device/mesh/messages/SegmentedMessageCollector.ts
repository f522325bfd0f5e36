import { logDebug } from '../../../base/log';
import type { ExtendedLayerPdu } from '../layers/ExtendedLayerPdu';
import { allSegments, type LowerTransportAccessPdu, type Segment } from '../layers/lowerTransport';
import { valuesText } from './messageText';

export type SegmentPdu = ExtendedLayerPdu<LowerTransportAccessPdu & { segment: Segment }>;

export interface CollectorEvents {
  /** All segments are there. Called once. */
  deliver(segments: readonly SegmentPdu[]): void;
  /** Tells the sender which segments have arrived. */
  acknowledge(blockAck: number): void;
}

/** Puts one long message together, and has its sender repeat the segments that are missing. */
export class SegmentedMessageCollector {
  readonly #segments = new Map<number, SegmentPdu>();
  readonly #events: CollectorEvents;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #isComplete = false;

  constructor(events: CollectorEvents) {
    this.#events = events;
  }

  collect(pdu: SegmentPdu): void {
    const { segO, segN } = pdu.pdu.segment;
    // The sender hasn't heard that everything is there.
    if (this.#isComplete) {
      this.#events.acknowledge(allSegments(segN));
      return;
    }
    this.#segments.set(segO, pdu);
    this.#isComplete = this.#segments.size > segN;
    const values = { allSegmentsReceived: this.#isComplete, blockAck: this.#blockAck };
    logDebug('SegmentedMessageCollector', `${valuesText(values)}\n`);
    if (this.#isComplete || segO === segN) this.#acknowledge();
    else this.#timer ??= setTimeout(() => this.#acknowledge(), 150 + 50 * pdu.ttl);
    if (this.#isComplete) this.#events.deliver([...this.#segments.values()]);
  }

  end(): void {
    clearTimeout(this.#timer);
    this.#timer = undefined;
  }

  get #blockAck(): number {
    return [...this.#segments.keys()].reduce((sum, segO) => sum + 2 ** segO, 0);
  }

  #acknowledge(): void {
    this.end();
    this.#events.acknowledge(this.#blockAck);
  }
}
