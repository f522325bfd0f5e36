import { ByteReader } from '../../app/base/ByteReader';
import { ByteWriter } from '../../app/base/ByteWriter';
import { type airKeys, bytes, encryptBlock, open, seal } from './meshCrypto';

export type AirKeys = ReturnType<typeof airKeys>;

/** One packet as lights pass it on. */
export interface AirPacket {
  isControl: boolean;
  ttl: number;
  number: number;
  from: number;
  to: number;
  content: Uint8Array;
}

const tagLength = (isControl: boolean) => (isControl ? 8 : 4);

function nonceOf(first: number, number: number, from: number, epoch: number): Uint8Array {
  const nonce = new ByteWriter().u8(0).u8(first).u24(number).u16(from).u16(0).u32(epoch);
  return nonce.toBytes();
}

function hide(header: Uint8Array, privacy: Uint8Array, epoch: number, sealed: Uint8Array) {
  const block = new ByteWriter().bytes([0, 0, 0, 0, 0]).u32(epoch).bytes(sealed.subarray(0, 7));
  const mask = encryptBlock(privacy, block.toBytes());
  return header.map((byte, index) => byte ^ (mask[index] as number));
}

export function writeAirPacket(packet: AirPacket, keys: AirKeys, epoch: number): Uint8Array {
  const { isControl, ttl, number, from, to, content } = packet;
  const first = (isControl ? 128 : 0) + ttl;
  const text = new ByteWriter().u16(to).bytes(content).toBytes();
  const nonce = nonceOf(first, number, from, epoch);
  const sealed = seal(keys.encryption, nonce, text, tagLength(isControl));
  const header = new ByteWriter().u8(first).u24(number).u16(from).toBytes();
  return bytes([(epoch % 2) * 128 + keys.id], hide(header, keys.privacy, epoch, sealed), sealed);
}

/** Gives nothing for packets of other networks. */
export function readAirPacket(
  packet: Uint8Array,
  keys: AirKeys,
  epoch: number,
): AirPacket | undefined {
  if (((packet[0] as number) & 127) !== keys.id || packet.length < 14) return undefined;
  const sealed = packet.subarray(7);
  const header = new ByteReader(hide(packet.slice(1, 7), keys.privacy, epoch, sealed));
  const [first, number, from] = [header.u8(), header.u24(), header.u16()];
  const isControl = first >= 128;
  const text = open(
    keys.encryption,
    nonceOf(first, number, from, epoch),
    sealed,
    tagLength(isControl),
  );
  if (!text) return undefined;
  const reader = new ByteReader(text);
  return { isControl, ttl: first % 128, number, from, to: reader.u16(), content: reader.rest() };
}
