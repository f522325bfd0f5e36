/*
 * Joins numbered packets into commands and cuts answers into such packets. A half-received command
 * stays in the instance between calls, so its packets have to arrive in order, and one instance
 * gathers only one command at a time. Writing an answer touches none of that state.
 */
import { CHUNK_HEADER_LENGTH, CHUNK_MARKER } from '../wire/numbers';
import { type CommandPacket, keyOf, type PacketFraming, unhidden } from './PacketFraming';

/** What fits into a packet when nothing larger was agreed on. */
export const SMALLEST_PACKET = 20;

/** Over Bluetooth LE, commands and answers are cut into numbered packets. */
export class ChunkFraming implements PacketFraming {
  readonly #marker: number;
  /** Before the code. */
  readonly #prefixLength: number;
  readonly #mask: number;
  readonly #packetSize: number;
  #code = 0;
  #chunks: Uint8Array[] = [];

  constructor(
    mask: number,
    packetSize = SMALLEST_PACKET,
    { marker = CHUNK_MARKER, prefixLength = 1 } = {},
  ) {
    this.#marker = marker;
    this.#prefixLength = prefixLength;
    this.#mask = mask;
    this.#packetSize = packetSize;
  }

  readCommand(packet: Uint8Array): CommandPacket | undefined {
    const prefixLength = this.#prefixLength;
    const headerLength = prefixLength + CHUNK_HEADER_LENGTH - 1;
    const [code = 0, hiddenKey = 0, count = 0, index = 0, length] = packet.subarray(prefixLength);
    // A packet too short for its header leaves `length` undefined, which equals no number, so it
    // is dropped here as well.
    if (packet[0] !== this.#marker || length !== packet.length - headerLength) return undefined;
    // Packets of a command come in order; anything else begins a new one.
    if (index === 0) this.#chunks = [];
    else if (code !== this.#code || index !== this.#chunks.length) return undefined;
    this.#code = code;
    this.#chunks.push(packet.slice(headerLength));
    if (this.#chunks.length < count) return undefined;
    // The last packet's key unhides the chunks of all packets, so a sender has to keep to one key
    // for a whole command.
    const key = keyOf(hiddenKey, this.#mask);
    const args = this.#chunks.flatMap((chunk) => unhidden(chunk, key));
    this.#chunks = [];
    return { code, key, args, following: 0 };
  }

  writeAnswer(code: number, status: number, payload: readonly number[]): Uint8Array[] {
    const capacity = this.#packetSize - CHUNK_HEADER_LENGTH;
    // An empty payload still makes one packet. With six header bytes in a packet of 20, 14 bytes
    // fit, so 30 bytes go out as 14, 14 and 2.
    const count = Math.max(1, Math.ceil(payload.length / capacity));
    return Array.from({ length: count }, (_, index) => {
      const chunk = payload.slice(index * capacity, (index + 1) * capacity);
      return Uint8Array.from([this.#marker, code, status, count, index, chunk.length, ...chunk]);
    });
  }
}
