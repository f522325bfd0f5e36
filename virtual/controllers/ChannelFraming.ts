import { ByteWriter } from '../../app/base/ByteWriter';
import type { ChannelProtocol } from '../../app/device/command/channelProtocols';
import { SMALLEST_PACKET } from './ChunkFraming';
import type { CommandPacket, PacketFraming } from './PacketFraming';

const REPORT_HEADER_LENGTH = 5;

/** The first generations get short plain packets and answer only what they are asked. */
export class ChannelFraming implements PacketFraming {
  readonly #protocol: ChannelProtocol;
  readonly #packetSize: number;

  constructor(protocol: ChannelProtocol, packetSize = SMALLEST_PACKET) {
    this.#protocol = protocol;
    this.#packetSize = packetSize;
  }

  readCommand(packet: Uint8Array): CommandPacket | undefined {
    const [marker, code, length, ...args] = packet;
    if (marker !== this.#protocol.packetMarker || code === undefined || length !== args.length) {
      return undefined;
    }
    return { code, args, key: 0, following: 0 };
  }

  writeAnswer(code: number, _: number, payload: readonly number[]): Uint8Array[] {
    const { commandCodes, proofMarker } = this.#protocol;
    if (code === commandCodes.verify) return [Uint8Array.from([...proofMarker, ...payload])];
    return code === commandCodes.getCompositionData ? this.#writeReport(payload) : [];
  }

  #writeReport(report: readonly number[]): Uint8Array[] {
    const capacity = this.#packetSize - REPORT_HEADER_LENGTH;
    return Array.from({ length: Math.ceil(report.length / capacity) }, (_, index) => {
      const part = report.slice(index * capacity, (index + 1) * capacity);
      return new ByteWriter()
        .text('SC')
        .u8(index)
        .u8(report.length)
        .u8(part.length)
        .bytes(part)
        .toBytes();
    });
  }
}
