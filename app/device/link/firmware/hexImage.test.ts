/*
 * Feeds readHexImage with images built line by line, good ones to compare their segments and bad
 * ones to see why each is refused.
 */
import { expect, it } from 'vitest';
import { hexFileOf, hexLine } from '../../../../virtual/firmware/image';
import { readHexImage } from './hexImage';

const bytes = (length: number) => Uint8Array.from({ length }, (_, index) => index * 3);
const read = (...lines: string[]) => readHexImage(new TextEncoder().encode(lines.join('\n')));

it('reads each segment with its place in the memory', () => {
  const segments = [
    { address: 0x1107_ff00, data: bytes(250) },
    { address: 0x1fff_1800, data: bytes(33) },
  ];
  expect(readHexImage(hexFileOf(segments))).toEqual(segments);
  // The upper address 0x1100 and the offset 0x0010 make 0x1100_0010. Reading ends at the line of
  // kind 5, so the nonsense behind it is never looked at.
  expect(read(':020000041100E9', ':0400100001020304E2', ':04000005000000A057', 'nonsense')).toEqual(
    [{ address: 0x1100_0010, data: Uint8Array.of(1, 2, 3, 4) }],
  );
});

const upper = hexLine(4, 0, [0x11, 0]);
const first = hexLine(0, 0, [1, 2]);

// The gap comes from data at 3 where two bytes from 0 on call for 2, and two bytes at 0xffff reach
// 0x10001, one more than a segment may.
it.each([
  ['a changed byte', 'Line 2 of the firmware is damaged', upper, first.replace('0102', '0103')],
  ['a line that was cut off', 'is damaged', upper, first.slice(0, -2)],
  ['something else', 'is damaged', '<html>'],
  ['a gap', 'leaves a gap', upper, first, hexLine(0, 3, [4])],
  ['an older kind of address', 'unknown kind', hexLine(2, 0, [0x11, 0]), first],
  ['data without a place', 'belongs nowhere', first],
  ['more than fits behind an address', 'too long', upper, hexLine(0, 0xffff, [1, 2])],
  ['its last lines missing', 'end of the firmware is missing', upper, first],
  ['nothing', 'is empty', upper, hexLine(1, 0, [])],
])('refuses an image with %s', (_, problem, ...lines) => {
  expect(() => read(...lines)).toThrow(problem);
});
