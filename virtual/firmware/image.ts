import { ByteReader } from '../../app/base/ByteReader';
import { ByteWriter } from '../../app/base/ByteWriter';

const HEADER_LENGTH = 6;

/** Firmware of a virtual controller: it begins with what a loader has to know of it. */
export function makeImage(version: number, length: number): Uint8Array {
  const image = Uint8Array.from({ length }, (_, index) => index * 7 + (index >> 8) + version);
  image.set(new ByteWriter().u16(version).u32(length).toBytes());
  return image;
}

export function readImage(start: ArrayLike<number>): { version: number; length: number } {
  const reader = new ByteReader(Array.from(start).slice(0, HEADER_LENGTH));
  return { version: reader.u16(), length: reader.u32() };
}

const BYTES_OF_LINE = 16;
const SEGMENT_BITS = 16;

/** Writes it down for loaders that want to know where in their memory each byte belongs. */
export function hexFileOf(segments: readonly { address: number; data: Uint8Array }[]): Uint8Array {
  const lines = segments.flatMap(({ address, data }) => [
    hexLine(4, 0, new ByteWriter().u16(address >>> SEGMENT_BITS).toList()),
    ...Array.from({ length: Math.ceil(data.length / BYTES_OF_LINE) }, (_, index) => {
      const start = index * BYTES_OF_LINE;
      return hexLine(0, (address & 0xffff) + start, data.subarray(start, start + BYTES_OF_LINE));
    }),
  ]);
  return new TextEncoder().encode([...lines, hexLine(1, 0, []), ''].join('\r\n'));
}

export function hexLine(kind: number, offset: number, data: ArrayLike<number>): string {
  const line = new ByteWriter().u8(data.length).u16(offset).u8(kind).bytes(Array.from(data));
  const sum = line.toList().reduce((total, byte) => total + byte, 0);
  return `:${Buffer.from(line.lowByte(-sum).toBytes()).toString('hex').toUpperCase()}`;
}
