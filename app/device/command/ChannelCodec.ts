import type { ChannelProtocol } from './ChannelProtocol';
import type { Command } from './Command';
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
    const { packetMarker, commandCodes, unmeasured, colorList } = this.#protocol;
    const is = (command: Command | undefined) => command && code === commandCodes[command];
    if (is(colorList)) return colorPackets(code, Array.from(args));
    const header = packetMarker === undefined ? [code] : [packetMarker, code];
    if (is(unmeasured)) return [Uint8Array.from([...header, ...Array.from(args)])];
    const room = this.maxPacketSize - header.length - 1;
    const sent = is('rename') ? wholeLetters(args, room) : Array.from(args);
    return [Uint8Array.from([...header, sent.length, ...sent])];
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

const COLORS_IN_FIRST_PACKET = 5;

/** The first packet tells how long the list and the number in front of it are together. */
function colorPackets(code: number, args: readonly number[]) {
  const place = 1 + 3 * COLORS_IN_FIRST_PACKET;
  const first = [code, 1, args.length, ...args.slice(0, place)];
  const rest = args.slice(place);
  return [first, ...(rest.length > 0 ? [[code, 2, ...rest]] : [])].map((each) =>
    Uint8Array.from(each),
  );
}

/** As much of a text as fits: no letter is cut apart. */
function wholeLetters(text: ArrayLike<number>, room: number): number[] {
  const bytes = Array.from(text);
  const isInside = (byte = 0) => (byte & 0xc0) === 0x80;
  let end = Math.min(bytes.length, room);
  while (end > 0 && isInside(bytes[end])) end -= 1;
  return bytes.slice(0, end);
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
    return wholeReport(this.#parts, total);
  }
}

/** Bluetooth LE may deliver the parts in any order, and some twice. */
function wholeReport(parts: ReadonlyMap<number, Uint8Array>, length?: number) {
  const inOrder = [...parts].sort(([one], [other]) => one - other);
  const report = joinPackets(inOrder.map(([, part]) => part));
  return report.length === length ? report : undefined;
}

/** A number from 1 on and the length of the part; in the first, that of the whole stands between. */
class NumberedReportReader implements ReplyReader {
  readonly claimsNext = false;
  readonly #highestNumber: number;
  readonly #parts = new Map<number, Uint8Array>();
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
      if (packet[1] !== this.#total) this.#parts.clear();
      this.#total = packet[1];
    }
    // The end of an earlier report, for which nobody waits any more.
    if (this.#total === undefined) return undefined;
    const length = packet[headerLength - 1] as number;
    this.#parts.set(number, packet.slice(headerLength, headerLength + length));
    return wholeReport(this.#parts, this.#total);
  }
}

function beginsWith(packet: Uint8Array, marker: readonly number[]): boolean {
  return marker.every((byte, index) => packet[index] === byte);
}
