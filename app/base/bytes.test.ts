/*
 * Writes layouts with `ByteWriter` and reads them back with `ByteReader`, checking byte order,
 * range checks, padding and what happens when bytes run out.
 */
import { expect, test } from 'vitest';
import { ByteReader, EndOfBytesException } from './ByteReader';
import { ByteWriter } from './ByteWriter';

test('what the writer writes, the reader reads', () => {
  const bytes = new ByteWriter()
    .lowByte(0x1ff)
    .u16(0x0102)
    .u16(0x0102, true)
    .u24(0xfedcba)
    .u32(0xfffffffe)
    .u32(0x01020304, true)
    .paddedText('aé', 5)
    .text('end')
    .toBytes();
  // 0x1ff keeps only 0xff, and the two forms of 0x0102 differ in order alone.
  expect([...bytes.subarray(0, 8)]).toEqual([0xff, 1, 2, 2, 1, 0xfe, 0xdc, 0xba]);

  const reader = new ByteReader(bytes);
  expect(reader.u8()).toBe(0xff);
  expect(reader.u16()).toBe(0x0102);
  expect(reader.u16(true)).toBe(0x0102);
  expect(reader.u24()).toBe(0xfedcba);
  expect(reader.u32()).toBe(0xfffffffe);
  expect(reader.u32(true)).toBe(0x01020304);
  // The text takes three bytes in UTF-8, so two zeros follow, and reading stops at the first.
  expect(reader.paddedText(5)).toBe('aé');
  expect(reader.text(reader.left)).toBe('end');
});

test.each([256, -1, Number.NaN])(
  '%d is no byte, unless only its lowest bits are wanted',
  (value) => {
    expect(() => new ByteWriter().u8(value)).toThrow(RangeError);
    expect(new ByteWriter().lowByte(value).toList()).toEqual([value & 0xff]);
  },
);

test('a layout that ends too early is an error, not a wrong value', () => {
  const reader = new ByteReader([1, 2, 3]);
  reader.u8();
  expect(() => reader.u32()).toThrow(EndOfBytesException);
  // The failed read has not moved the position, so both remaining bytes can still be read.
  expect(reader.u16()).toBe(0x0203);
});

test('a padded text is cut between characters', () => {
  // é needs two bytes and only one is left, so a zero stands there.
  expect(new ByteWriter().paddedText('abé', 3).toList()).toEqual([0x61, 0x62, 0]);
});
