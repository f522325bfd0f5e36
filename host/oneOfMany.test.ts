/*
 * Checks which phone has to make room for somebody who waits, and when none has to.
 */
import { expect, test } from 'vitest';
import { oneOfMany } from './oneOfMany';

test('who comes as many phones at once keeps nobody else out', () => {
  const from = (...addresses: (string | undefined)[]) =>
    addresses.map((address, index) => ({ address, index }));
  const phones = from('anna', 'guest', 'guest', 'guest', undefined);
  expect(oneOfMany(phones, 'ben')?.index).toBe(3);
  expect(oneOfMany(phones, 'anna')?.index).toBe(3);
  // The guest's own three count for the one who waits: 3 > 3 + 1 fails.
  expect(oneOfMany(phones, 'guest')).toBeUndefined();
  expect(oneOfMany(from('anna', 'guest', undefined), 'ben')).toBeUndefined();
});
