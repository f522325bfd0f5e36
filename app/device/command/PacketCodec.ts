import {
  CHUNK_HEADER_LENGTH,
  CHUNK_MARKER,
  LAN_HEADER_LENGTH,
  lanMagic,
  RELAY_MARKER,
  RELAY_PACKET_LENGTH,
  replyStatus,
} from '../protocol';
import { TavikException } from './DeviceExceptions';

/** Turns a command into the packets of one kind of connection, and packets into its reply. */
export interface PacketCodec {
  /** Streamed data is cut into packets of at most this size. */
  readonly maxPacketSize: number;
  readonly maskByte: number;
  /** `declaredLength` announces more than the arguments where streamed data follows them. */
  encode(
    code: number,
    key: number,
    args: ArrayLike<number>,
    declaredLength?: number,
  ): Uint8Array<ArrayBuffer>[];
  readReply(code: number): ReplyReader;
}

/** Puts one reply together; packets that don't belong to it leave no trace. */
export interface ReplyReader {
  /** The payload once it is whole. Throws when the device refuses. */
  take(packet: Uint8Array): Uint8Array | undefined;
  /** The next packet continues this reply, whatever it holds. */
  readonly claimsNext: boolean;
}

/** A key from 1 to 255 whose masked form is not zero either, since zero means "not masked". */
export function newPacketKey(maskByte: number): number {
  for (;;) {
    const key = 1 + Math.floor(Math.random() * 255);
    if (key !== maskByte) return key;
  }
}

export function splitIntoPackets(bytes: Uint8Array, size: number): Uint8Array[] {
  if (bytes.length <= size) return [bytes];
  const packets: Uint8Array[] = [];
  for (let start = 0; start < bytes.length; start += size) {
    packets.push(bytes.subarray(start, start + size));
  }
  return packets;
}

export class LanCodec implements PacketCodec {
  readonly maxPacketSize: number;
  readonly maskByte: number;

  constructor(maxPacketSize: number, maskByte: number) {
    this.maxPacketSize = maxPacketSize;
    this.maskByte = maskByte;
  }

  encode(code: number, key: number, args: ArrayLike<number>, declaredLength = args.length) {
    const packet = new Uint8Array(LAN_HEADER_LENGTH + args.length);
    packet.set(lanMagic);
    packet[7] = code;
    packet[8] = maskedKey(key, this.maskByte);
    new DataView(packet.buffer).setUint32(9, declaredLength);
    writeMasked(packet, LAN_HEADER_LENGTH, args, 0, args.length, key);
    return [packet];
  }

  readReply(code: number): ReplyReader {
    return new LanReplyReader(code);
  }
}

/** Over Bluetooth LE a command is cut into packets that each carry a header. */
export class BleCodec implements PacketCodec {
  readonly maxPacketSize: number;
  readonly maskByte: number;

  constructor(maxPacketSize: number, maskByte: number) {
    this.maxPacketSize = maxPacketSize;
    this.maskByte = maskByte;
  }

  encode(code: number, key: number, args: ArrayLike<number>) {
    return chunks([CHUNK_MARKER], this.maxPacketSize, code, key, this.maskByte, args);
  }

  readReply(code: number): ReplyReader {
    return new ChunkReplyReader(CHUNK_MARKER, code);
  }
}

/** Where in a set of controllers the leader passes packets on to. */
export interface RelayAddress {
  group: number;
  leader: number;
  subDevice: number;
}

export class GroupRelayCodec implements PacketCodec {
  readonly maxPacketSize = RELAY_PACKET_LENGTH;
  readonly maskByte: number;
  readonly #prefix: readonly number[];
  #counter = 0;

  constructor({ group, leader, subDevice }: RelayAddress, maskByte: number) {
    this.maskByte = maskByte;
    const groupBytes = [group >>> 24, group >>> 16, group >>> 8, group];
    this.#prefix = [RELAY_MARKER, ...groupBytes, leader, subDevice];
  }

  encode(code: number, key: number, args: ArrayLike<number>) {
    const prefix = [...this.#prefix, this.#counter];
    this.#counter = (this.#counter + 1) & 0xff;
    return chunks(prefix, this.maxPacketSize, code, key, this.maskByte, args);
  }

  readReply(code: number): ReplyReader {
    return new ChunkReplyReader(RELAY_MARKER, code);
  }
}

function maskedKey(key: number, maskByte: number): number {
  return key === 0 ? 0 : key ^ maskByte;
}

function writeMasked(
  packet: Uint8Array,
  offset: number,
  args: ArrayLike<number>,
  from: number,
  to: number,
  key: number,
): void {
  for (let i = from; i < to; i += 1) packet[offset + i - from] = (args[i] as number) ^ key;
}

function chunks(
  prefix: readonly number[],
  packetSize: number,
  code: number,
  key: number,
  maskByte: number,
  args: ArrayLike<number>,
) {
  const headerLength = prefix.length + CHUNK_HEADER_LENGTH - 1;
  const capacity = packetSize - headerLength;
  const count = Math.max(1, Math.ceil(args.length / capacity));
  return Array.from({ length: count }, (_, index) => {
    const from = index * capacity;
    const to = Math.min(from + capacity, args.length);
    const packet = new Uint8Array(headerLength + to - from);
    packet.set(prefix);
    packet.set([code, maskedKey(key, maskByte), count, index, to - from], prefix.length);
    writeMasked(packet, headerLength, args, from, to, key);
    return packet;
  });
}

function refusal(status: number, code: number): TavikException {
  const messages = new Map<number, string>([
    [replyStatus.invalidSyntax, 'Invalid syntax'],
    [replyStatus.unsupported, `Unsupported operation: ${code}`],
    [replyStatus.notFound, 'Not found'],
    [replyStatus.internalError, 'Internal error'],
  ]);
  return new TavikException(status, messages.get(status) ?? 'Unknown exception');
}

/** Bluetooth LE may deliver the packets of a reply in any order, and some twice. */
class ChunkReplyReader implements ReplyReader {
  readonly claimsNext = false;
  readonly #marker: number;
  readonly #code: number;
  #count = 0;
  #parts = new Map<number, Uint8Array>();

  constructor(marker: number, code: number) {
    this.#marker = marker;
    this.#code = code;
  }

  take(packet: Uint8Array): Uint8Array | undefined {
    if (packet.length < CHUNK_HEADER_LENGTH) return undefined;
    const [marker, code, status = 0, count = 0, index = 0] = packet;
    if (marker !== this.#marker || code !== this.#code) return undefined;
    if (status !== replyStatus.success) throw refusal(status, this.#code);
    if (index >= count) return undefined;
    if (count !== this.#count) this.#parts.clear();
    this.#count = count;
    this.#parts.set(index, packet.slice(CHUNK_HEADER_LENGTH));
    if (this.#parts.size < count) return undefined;
    const inOrder = [...this.#parts].sort(([a], [b]) => a - b).map(([, part]) => part);
    return joinPackets(inOrder);
  }
}

/** On the local network only the first datagram of a long reply has a header. */
class LanReplyReader implements ReplyReader {
  readonly #code: number;
  #missing = 0;
  #parts: Uint8Array[] = [];

  constructor(code: number) {
    this.#code = code;
  }

  get claimsNext(): boolean {
    return this.#missing > 0;
  }

  take(packet: Uint8Array): Uint8Array | undefined {
    // Another reply that comes between the parts shows by its header, and so does a new start.
    if (isLanPacket(packet)) return packet[7] === this.#code ? this.#begin(packet) : undefined;
    return this.claimsNext ? this.#add(packet) : undefined;
  }

  #begin(packet: Uint8Array): Uint8Array | undefined {
    this.#parts = [];
    const status = packet[8] as number;
    if (status !== replyStatus.success) throw refusal(status, this.#code);
    this.#missing = new DataView(packet.buffer, packet.byteOffset).getUint32(9);
    return this.#add(packet.subarray(LAN_HEADER_LENGTH));
  }

  #add(bytes: Uint8Array): Uint8Array | undefined {
    const part = bytes.slice(0, this.#missing);
    this.#parts.push(part);
    this.#missing -= part.length;
    return this.#missing === 0 ? joinPackets(this.#parts) : undefined;
  }
}

function isLanPacket(packet: Uint8Array): boolean {
  return (
    packet.length >= LAN_HEADER_LENGTH && lanMagic.every((byte, index) => packet[index] === byte)
  );
}

export function joinPackets(parts: readonly Uint8Array[]): Uint8Array {
  const whole = new Uint8Array(parts.reduce((sum, part) => sum + part.length, 0));
  let offset = 0;
  for (const part of parts) {
    whole.set(part, offset);
    offset += part.length;
  }
  return whole;
}
