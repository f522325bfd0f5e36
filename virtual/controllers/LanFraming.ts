/*
 * Reads a command out of a single datagram, and writes an answer as one run of bytes that is cut
 * to the largest size allowed. Nothing is kept between calls, so data that follows a command is
 * left to the caller, who learns its length from `following`.
 */
import { ByteReader } from '../../app/base/ByteReader';
import { ByteWriter } from '../../app/base/ByteWriter';
import { LAN_HEADER_LENGTH, LAN_LETTERS } from '../wire/numbers';
import { type CommandPacket, keyOf, type PacketFraming, unhidden } from './PacketFraming';

const LARGEST_DATAGRAM = 1024;

/** One datagram a command; long answers go on in datagrams without a header. */
export class LanFraming implements PacketFraming {
  readonly #mask: number;
  readonly #largestDatagram: number;

  constructor(mask: number, largestDatagram = LARGEST_DATAGRAM) {
    this.#mask = mask;
    this.#largestDatagram = largestDatagram;
  }

  readCommand(packet: Uint8Array): CommandPacket | undefined {
    const reader = new ByteReader(packet);
    if (!reader.has(LAN_HEADER_LENGTH)) return undefined;
    if (!reader.bytes(LAN_LETTERS.length).every((byte, index) => byte === LAN_LETTERS[index])) {
      return undefined;
    }
    const code = reader.u8();
    const key = keyOf(reader.u8(), this.#mask);
    const announced = reader.u32();
    // Fewer bytes than announced are fine, more are not: with 100 announced and 40 here, 60 are
    // still to follow.
    if (announced < reader.left) return undefined;
    const args = unhidden(reader.rest(), key);
    return { code, key, args, following: announced - args.length };
  }

  writeAnswer(code: number, status: number, payload: readonly number[]): Uint8Array[] {
    const bytes = new ByteWriter()
      .bytes(LAN_LETTERS)
      .u8(code)
      .u8(status)
      .u32(payload.length)
      .bytes(payload)
      .toBytes();
    const datagrams: Uint8Array[] = [];
    // The header counts towards the size: 150 bytes in all, at 64 a datagram, give 64, 64 and 22.
    // With an infinite size the loop ends after one round, with everything in one piece.
    for (let start = 0; start < bytes.length; start += this.#largestDatagram) {
      datagrams.push(bytes.subarray(start, start + this.#largestDatagram));
    }
    return datagrams;
  }
}
