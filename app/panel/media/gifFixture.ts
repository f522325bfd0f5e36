/*
 * Builds small GIF files in memory, so that a test can say exactly what a decoder gets to read.
 * `testGif` writes the header and one palette for all frames, then the settings, place and packed
 * values of each frame in turn. `pack` turns those values into the compressed codes. The input is
 * written as given, even a place that reaches over the edge.
 */
import { ByteWriter } from '../../base/ByteWriter';

export interface TestFrame {
  /** Left, top, width and height. */
  place: readonly [number, number, number, number];
  /** Numbers of colors, row by row. */
  values: readonly number[];
  /** 2 clears it, 3 undoes it, before the next one comes. */
  disposal?: number;
  transparent?: number;
  hundredths?: number;
  isInterlaced?: boolean;
}

/** Packed as programs do it: with a dictionary that grows, and is given up when it is full. */
function pack(values: readonly number[], valueBits: number): number[] {
  const clear = 1 << valueBits;
  const bytes: number[] = [];
  let [bits, bitCount, codeBits] = [0, 0, valueBits + 1];
  let known = new Map<string, number>();
  const put = (code: number) => {
    // Codes are joined from the lowest bit up, and up to seven bits wait here for the next code.
    bits |= code << bitCount;
    bitCount += codeBits;
    for (; bitCount >= 8; bitCount -= 8, bits >>>= 8) bytes.push(bits & 0xff);
  };
  // A single value is its own code; longer words such as "1,2" have to be looked up.
  const codeOf = (word: string) =>
    word.includes(',') ? known.get(word) : Number.parseInt(word, 10);
  put(clear);
  let word = '';
  for (const value of values) {
    const longer = word === '' ? `${value}` : `${word},${value}`;
    if (codeOf(longer) !== undefined) {
      word = longer;
      continue;
    }
    put(codeOf(word) as number);
    const next = clear + 2 + known.size;
    if (next < 4096) {
      known.set(longer, next);
      // With two value bits, new words start at 6 and codes have three bits; once word 8 is added,
      // codes take four.
      if (next === 1 << codeBits) codeBits += 1;
    } else {
      // Still written in the old width, as the reader changes its width after this code.
      put(clear);
      known = new Map();
      codeBits = valueBits + 1;
    }
    word = `${value}`;
  }
  put(codeOf(word) as number);
  put(clear + 1);
  if (bitCount > 0) bytes.push(bits & 0xff);
  return bytes;
}

/** A GIF file. `colors` are 0xRRGGBB, two to the power of `valueBits` of them. */
export function testGif(
  [width, height]: readonly [number, number],
  colors: readonly number[],
  frames: readonly TestFrame[],
): Uint8Array<ArrayBuffer> {
  const valueBits = Math.max(2, Math.ceil(Math.log2(colors.length)));
  const writer = new ByteWriter();
  const u16 = (...values: number[]) => {
    for (const value of values) writer.u16(value, true);
  };
  writer.text('GIF89a');
  u16(width, height);
  writer
    .u8(0x80 | (valueBits - 1))
    .u8(0)
    .u8(0);
  for (let index = 0; index < 1 << valueBits; index += 1) writer.u24(colors[index] ?? 0);
  for (const frame of frames) {
    const { disposal = 0, transparent, hundredths = 10, isInterlaced = false } = frame;
    writer.u8(0x21).u8(0xf9).u8(4);
    writer.u8((disposal << 2) | (transparent === undefined ? 0 : 1));
    u16(hundredths);
    writer
      .u8(transparent ?? 0)
      .u8(0)
      .u8(0x2c);
    u16(...frame.place);
    // The flag doesn't reorder anything: `values` must already be in interlaced order.
    writer.u8(isInterlaced ? 0x40 : 0).u8(valueBits);
    const data = pack(frame.values, valueBits);
    for (let at = 0; at < data.length; at += 255) {
      const part = data.slice(at, at + 255);
      writer.u8(part.length).bytes(part);
    }
    writer.u8(0);
  }
  writer.u8(0x3b);
  return Uint8Array.from(writer.toList());
}
