import { RELAY_ADDRESS_LENGTH, RELAY_MARKER } from '../wire/numbers';
import { ChunkFraming } from './ChunkFraming';
import type { CommandPacket, PacketFraming } from './PacketFraming';

const MEMBER_INDEX = 6;

/** The leader of a set takes commands of its own, and others that it passes on to members. */
export class LeaderFraming implements PacketFraming {
  readonly #own: ChunkFraming;
  readonly #passedOn: ChunkFraming;
  readonly #address: () => readonly number[];

  /** `address` is what packets for the set's members begin with, behind the marker. */
  constructor(mask: number, packetSize: number | undefined, address: () => readonly number[]) {
    this.#own = new ChunkFraming(mask, packetSize);
    const relay = { marker: RELAY_MARKER, prefixLength: RELAY_ADDRESS_LENGTH };
    this.#passedOn = new ChunkFraming(mask, packetSize, relay);
    this.#address = address;
  }

  readCommand(packet: Uint8Array): CommandPacket | undefined {
    if (packet[0] !== RELAY_MARKER) return this.#own.readCommand(packet);
    if (this.#address().some((byte, index) => byte !== packet[index + 1])) return undefined;
    const command = this.#passedOn.readCommand(packet);
    return command && { ...command, member: packet[MEMBER_INDEX] ?? 0 };
  }

  writeAnswer(
    code: number,
    status: number,
    payload: readonly number[],
    member?: number,
  ): Uint8Array[] {
    const framing = member === undefined ? this.#own : this.#passedOn;
    return framing.writeAnswer(code, status, payload);
  }
}
