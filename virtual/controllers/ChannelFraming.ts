import { ByteWriter } from '../../app/base/ByteWriter';
import { SMALLEST_PACKET } from './ChunkFraming';
import type { CommandPacket, PacketFraming } from './PacketFraming';

const REPORT_HEADER_LENGTH = 5;

/** How the packets of one of the first families look. */
export interface ChannelWire {
  /** Begins every command. */
  marker: number;
  verify: number;
  getReport: number;
  /** Stands before the byte that proves the controller genuine. */
  proofMarker: readonly number[];
  /** Two letters begin every packet of a report. */
  reportMarker: string;
}

/** The first generations get short plain packets and answer only what they are asked. */
export class ChannelFraming implements PacketFraming {
  readonly #wire: ChannelWire;
  readonly #packetSize: number;

  constructor(wire: ChannelWire, packetSize = SMALLEST_PACKET) {
    this.#wire = wire;
    this.#packetSize = packetSize;
  }

  readCommand(packet: Uint8Array): CommandPacket | undefined {
    const [marker, code, length, ...args] = packet;
    if (marker !== this.#wire.marker || code === undefined || length !== args.length) {
      return undefined;
    }
    return { code, args, key: 0, following: 0 };
  }

  writeAnswer(code: number, _: number, payload: readonly number[]): Uint8Array[] {
    const { verify, getReport, proofMarker } = this.#wire;
    if (code === verify) return [Uint8Array.from([...proofMarker, ...payload])];
    return code === getReport ? this.#writeReport(payload) : [];
  }

  #writeReport(report: readonly number[]): Uint8Array[] {
    const capacity = this.#packetSize - REPORT_HEADER_LENGTH;
    return Array.from({ length: Math.ceil(report.length / capacity) }, (_, index) => {
      const part = report.slice(index * capacity, (index + 1) * capacity);
      return new ByteWriter()
        .text(this.#wire.reportMarker)
        .u8(index)
        .u8(report.length)
        .u8(part.length)
        .bytes(part)
        .toBytes();
    });
  }
}
