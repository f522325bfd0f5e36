/*
 * Compares digests with Node's own MD5. Padding adds at least 9 bytes, so 55 bytes still fit one
 * 64-byte block and 56 need two.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { hexOf } from './digits';
import { md5 } from './md5';

test('data of any length has the digest that others find', () => {
  for (const length of [0, 1, 55, 56, 57, 63, 64, 65, 119, 120, 1000, 100_000]) {
    const data = Uint8Array.from({ length }, (_, index) => (index * 167 + length) % 256);
    expect(hexOf(md5(data))).toBe(createHash('md5').update(data).digest('hex'));
  }
});
