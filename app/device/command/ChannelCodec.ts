import type { ChannelProtocol } from './channelProtocols';
import { joinPackets, type PacketCodec, type ReplyReader } from './PacketCodec';

/** For controllers of the first generations: one packet a command, and nothing is masked. */
export class ChannelCodec implements PacketCodec {
  readonly maxPacketSize: number;
  readonly maskByte = 0;
  readonly #protocol: ChannelProtocol;

  constructor(protocol: ChannelProtocol, maxPacketSize: number) {
    this.#protocol = protocol;
    this.maxPacketSize = maxPacketSize;
  }

  encode(code: number, _: number, args: ArrayLike<number>) {
    const { packetMarker, commandCodes, unmeasured } = this.#protocol;
    const header = packetMarker === undefined ? [code] : [packetMarker, code];
    const isMeasured = unmeasured === undefined || code !== commandCodes[unmeasured];
    const length = isMeasured ? [args.length] : [];
    return [Uint8Array.from([...header, ...length, ...Array.from(args)])];
  }

  /** Only two commands are answered. */
  readReply(code: number): ReplyReader {
    const { commandCodes, proofMarker, reportPackets } = this.#protocol;
    if (code === commandCodes.verify) return new ProofReader(proofMarker);
    return 'marker' in reportPackets
      ? new MarkedReportReader(reportPackets.marker)
      : new NumberedReportReader(reportPackets.highestNumber);
  }
}

class ProofReader implements ReplyReader {
  readonly claimsNext = false;
  readonly #marker: readonly number[];

  constructor(marker: readonly number[]) {
    this.#marker = marker;
  }

  take(packet: Uint8Array): Uint8Array | undefined {
    const { length } = this.#marker;
    if (packet.length <= length || !beginsWith(packet, this.#marker)) return undefined;
    return packet.slice(length, length + 1);
  }
}

const MARKED_HEADER_LENGTH = 5;

/** Two letters, the packet's index, the length of the whole report and that of the packet's part. */
class MarkedReportReader implements ReplyReader {
  readonly claimsNext = false;
  readonly #marker: readonly number[];
  readonly #parts = new Map<number, Uint8Array>();

  constructor(marker: string) {
    this.#marker = Array.from(marker, (letter) => letter.charCodeAt(0));
  }

  take(packet: Uint8Array): Uint8Array | undefined {
    if (packet.length < MARKED_HEADER_LENGTH || !beginsWith(packet, this.#marker)) return undefined;
    const [index = 0, total, length = 0] = packet.subarray(2);
    this.#parts.set(index, packet.slice(MARKED_HEADER_LENGTH, MARKED_HEADER_LENGTH + length));
    const inOrder = [...this.#parts].sort(([one], [other]) => one - other);
    const report = joinPackets(inOrder.map(([, part]) => part));
    return report.length === total ? report : undefined;
  }
}

/** A number from 1 on and the length of the part; in the first, that of the whole stands between. */
class NumberedReportReader implements ReplyReader {
  readonly claimsNext = false;
  readonly #highestNumber: number;
  readonly #parts: Uint8Array[] = [];
  #total: number | undefined;

  constructor(highestNumber: number) {
    this.#highestNumber = highestNumber;
  }

  take(packet: Uint8Array): Uint8Array | undefined {
    const number = packet[0] ?? 0;
    const headerLength = number === 1 ? 3 : 2;
    if (number < 1 || number > this.#highestNumber || packet.length < headerLength) {
      return undefined;
    }
    if (number === 1) {
      this.#total = packet[1];
      this.#parts.length = 0;
    }
    // The end of an earlier report, for which nobody waits any more.
    if (this.#total === undefined) return undefined;
    const length = packet[headerLength - 1] as number;
    this.#parts.push(packet.slice(headerLength, headerLength + length));
    const report = joinPackets(this.#parts);
    return report.length === this.#total ? report : undefined;
  }
}

function beginsWith(packet: Uint8Array, marker: readonly number[]): boolean {
  return marker.every((byte, index) => packet[index] === byte);
}
