import { ByteWriter } from '../../app/base/ByteWriter';
import { SMALLEST_PACKET } from './ChunkFraming';
import type { CommandPacket, PacketFraming } from './PacketFraming';

const LETTERED_HEADER_LENGTH = 5;
const COUNTED_HEADER_LENGTH = 3;

/** How the packets of one of the first families look. */
export interface ChannelWire {
  /** Begins every command of most families. */
  marker?: number;
  verify: number;
  getReport: number;
  /** Commands that don't say how long they are. */
  unmeasured?: readonly number[];
  /** Stands before the byte that proves the controller genuine. */
  proofMarker: readonly number[];
  /** Two letters begin every packet of a report; without them, the packets are counted from 1. */
  reportLetters?: string;
}

/** What all families of the first generations have in common. */
export const firstGeneration = (wire: ChannelWire) =>
  ({
    streams: {},
    acknowledgesBlocks: false,
    advertisementVersion: 0,
    openFraming: (packetSize?: number) => new ChannelFraming(wire, packetSize),
  }) as const;

/** The first generations get short plain packets and answer only what they are asked. */
class ChannelFraming implements PacketFraming {
  readonly #wire: ChannelWire;
  readonly #packetSize: number;

  constructor(wire: ChannelWire, packetSize = SMALLEST_PACKET) {
    this.#wire = wire;
    this.#packetSize = packetSize;
  }

  readCommand(packet: Uint8Array): CommandPacket | undefined {
    const { marker, unmeasured = [] } = this.#wire;
    if (marker !== undefined && packet[0] !== marker) return undefined;
    const [code, ...rest] = marker === undefined ? packet : packet.subarray(1);
    if (code === undefined) return undefined;
    if (unmeasured.includes(code)) return { code, args: rest, key: 0, following: 0 };
    const [length, ...args] = rest;
    return length === args.length ? { code, args, key: 0, following: 0 } : undefined;
  }

  writeAnswer(code: number, _: number, payload: readonly number[]): Uint8Array[] {
    const { verify, getReport, proofMarker, reportLetters } = this.#wire;
    if (code === verify) return [Uint8Array.from([...proofMarker, ...payload])];
    if (code !== getReport) return [];
    return reportLetters === undefined
      ? this.#countedPackets(payload)
      : this.#letteredPackets(reportLetters, payload);
  }

  #letteredPackets(letters: string, report: readonly number[]): Uint8Array[] {
    return this.#cut(report, LETTERED_HEADER_LENGTH).map((part, index) =>
      new ByteWriter()
        .text(letters)
        .u8(index)
        .u8(report.length)
        .u8(part.length)
        .bytes(part)
        .toBytes(),
    );
  }

  /** Only the first one tells how long the whole is. */
  #countedPackets(report: readonly number[]): Uint8Array[] {
    return this.#cut(report, COUNTED_HEADER_LENGTH).map((part, index) =>
      Uint8Array.from([index + 1, ...(index === 0 ? [report.length] : []), part.length, ...part]),
    );
  }

  #cut(report: readonly number[], headerLength: number): number[][] {
    const capacity = this.#packetSize - headerLength;
    return Array.from({ length: Math.ceil(report.length / capacity) }, (_, index) =>
      report.slice(index * capacity, (index + 1) * capacity),
    );
  }
}
