/*
 * Checks the wording for no day, some days and all seven, with Sunday named first whatever its
 * bit.
 */
import { expect, test } from 'vitest';
import { repeatText } from './repeatText';

test.each([
  { repeat: [], text: 'Once' },
  { repeat: [1, 64], text: 'Sun., Mon.' },
  { repeat: [32], text: 'Sat.' },
  { repeat: [1, 2, 4, 8, 16, 32, 64], text: 'Every day' },
])('a timer with the days $repeat reads "$text"', ({ repeat, text }) => {
  expect(repeatText(repeat)).toBe(text);
});
