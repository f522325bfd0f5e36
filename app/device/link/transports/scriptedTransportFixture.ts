/*
 * Stands in for a real link in memory. What is sent is kept as plain numbers, and whatever answer
 * returns for a packet goes through receive to the listeners of onPacket, while lose reaches those
 * of onClosed.
 */
import { Emitter } from '../../../base/Emitter';
import type { ConnectionCapability } from '../../enumerations';
import type { Delivery, Transport } from './Transport';

/** A link whose other end is the test itself. */
export class ScriptedTransport implements Transport {
  readonly address = 'script';
  readonly pauseMs = 0;
  readonly kind: ConnectionCapability;
  /**
   * Runs in step with recipients: the same index in both belongs to the same packet.
   */
  readonly sent: number[][] = [];
  readonly recipients: Delivery['recipient'][] = [];
  readonly quiet: boolean[] = [];
  /** Answers each packet, or fails. */
  answer: (packet: Uint8Array) => readonly number[][] = () => [];
  /** Each send waits for it. */
  gate: Promise<unknown> = Promise.resolve();
  readonly #packets = new Emitter<Uint8Array>();
  readonly #closings = new Emitter<Error | undefined>();

  constructor(kind: ConnectionCapability = 'lan') {
    this.kind = kind;
  }

  async open(): Promise<void> {}

  async send(
    packets: readonly Uint8Array[],
    _?: number,
    { recipient }: Delivery = {},
  ): Promise<void> {
    // The gate is read when send is called, so replacing it later doesn't release a send already
    // waiting. If it rejects, nothing is recorded.
    await this.gate;
    for (const packet of packets) {
      this.sent.push([...packet]);
      this.recipients.push(recipient);
      // The packet is recorded before it is answered, so it stays in sent even when answer throws.
      for (const answer of this.answer(packet)) this.receive(answer);
    }
  }

  receive(packet: readonly number[]): void {
    this.#packets.emit(Uint8Array.from(packet));
  }

  readonly onPacket = this.#packets.on.bind(this.#packets);
  readonly onClosed = this.#closings.on.bind(this.#closings);

  async close(): Promise<void> {}

  lose(): void {
    this.#closings.emit(undefined);
  }

  setQuiet(quiet: boolean): void {
    this.quiet.push(quiet);
  }
}
