import { ByteReader } from '../../../base/ByteReader';

/** What belongs to one place in a controller's memory. */
export interface Segment {
  address: number;
  data: Uint8Array;
}

/** The image can't be what the maker wanted to give out. */
export class UnreadableImageException extends Error {
  override name = 'UnreadableImageException';
}

const LINE = /^:((?:[0-9a-f]{2}){5,})$/i;

const DATA = 0;
const END = 1;
const UPPER_ADDRESS = 4;
const START = 5;

/** Of a segment, whose lines count from its upper address. */
const LARGEST_OFFSET = 0x10000;

interface HexRecord {
  kind: number;
  offset: number;
  data: Uint8Array;
}

/**
 * Reads an image that is written down in Intel's hexadecimal form. A loader is told only where a
 * segment begins, so one with a gap is refused, as is all that this reader doesn't know: a
 * controller with half of an image is lost.
 */
export function readHexImage(image: Uint8Array): Segment[] {
  const segments: { upper: number; start: number; data: number[] }[] = [];
  let isWhole = false;
  const lines = new TextDecoder().decode(image).split(/\r?\n/);
  for (const [index, line] of lines.entries()) {
    if (line === '') continue;
    const refuse = (why: string) => {
      throw new UnreadableImageException(`Line ${index + 1} of the firmware ${why}`);
    };
    const record = readRecord(line) ?? refuse('is damaged');
    const { kind, offset, data } = record;
    isWhole = kind === END || kind === START;
    if (isWhole) break;
    if (kind === UPPER_ADDRESS) {
      if (data.length !== 2) refuse('has no address');
      segments.push({ upper: new ByteReader(data).u16(), start: 0, data: [] });
    } else if (kind === DATA) {
      const segment = segments.at(-1) ?? refuse('belongs nowhere');
      if (segment.data.length === 0) segment.start = offset;
      if (offset !== segment.start + segment.data.length) refuse('leaves a gap');
      segment.data.push(...data);
      if (segment.start + segment.data.length > LARGEST_OFFSET) refuse('is too long');
    } else refuse('is of an unknown kind');
  }
  if (!isWhole) throw new UnreadableImageException('The end of the firmware is missing');
  const filled = segments.filter(({ data }) => data.length > 0);
  if (filled.length === 0) throw new UnreadableImageException('The firmware is empty');
  return filled.map(({ upper, start, data }) => ({
    address: upper * LARGEST_OFFSET + start,
    data: Uint8Array.from(data),
  }));
}

function readRecord(line: string): HexRecord | undefined {
  const digits = LINE.exec(line)?.[1];
  if (digits === undefined) return undefined;
  const bytes = Uint8Array.from(digits.match(/../g) ?? [], (pair) => Number.parseInt(pair, 16));
  const reader = new ByteReader(bytes);
  const length = reader.u8();
  // All bytes of a line, its last one included, add up to nothing.
  const sum = bytes.reduce((total, byte) => total + byte, 0) & 0xff;
  if (bytes.length !== length + 5 || sum !== 0) return undefined;
  return { offset: reader.u16(), kind: reader.u8(), data: reader.bytes(length) };
}
