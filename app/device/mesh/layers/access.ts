import { ByteWriter } from '../../../base/ByteWriter';

/** What a message says, once it is decrypted. */
export interface AccessPdu {
  /** As the bytes of the opcode read, except for a maker's own: there, the maker's number follows the first byte. */
  readonly opcode: number;
  readonly parameters: Uint8Array;
}

const UNREADABLE: AccessPdu = { opcode: 0, parameters: new Uint8Array() };
const RESERVED = 0x7f;

export function encodeOpcode(opcode: number): Uint8Array {
  const writer = new ByteWriter();
  if (opcode < 0x80) return writer.u8(opcode).toBytes();
  if (opcode < 0x4000 || (opcode & 0xff_fc00) === 0x8000) {
    return writer
      .u8(((opcode >> 8) & 0x3f) | 0x80)
      .lowByte(opcode)
      .toBytes();
  }
  return writer
    .u8(((opcode >> 16) & 0x3f) | 0xc0)
    .u16(opcode, true)
    .toBytes();
}

export function encodeAccessPdu({ opcode, parameters }: AccessPdu): Uint8Array {
  return new ByteWriter().bytes(encodeOpcode(opcode)).bytes(parameters).toBytes();
}

export function decodeAccessPdu(bytes: Uint8Array): AccessPdu {
  const [first = RESERVED, second = 0, third = 0] = bytes;
  if (first === RESERVED) return UNREADABLE;
  if (first < 0x80) return { opcode: first, parameters: bytes.slice(1) };
  if (first < 0xc0 && bytes.length >= 2) {
    return { opcode: (first << 8) | second, parameters: bytes.slice(2) };
  }
  if (bytes.length < 3) return UNREADABLE;
  return { opcode: (first << 16) | (third << 8) | second, parameters: bytes.slice(3) };
}
