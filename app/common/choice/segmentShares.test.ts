/*
 * Checks `segmentShares` on ordinary, tiny, all-zero and missing lengths, one row for each case.
 */
import { expect, test } from 'vitest';
import { segmentShares } from './segmentShares';

test.each([
  { lengths: [60], shares: [1] },
  { lengths: [30, 70], shares: [0.3, 0.7] },
  { lengths: [10, 90], shares: [0.11, 0.89] },
  { lengths: [1, 1, 98], shares: [0.11, 0.11, 0.78] },
  // The second is large enough only until the first has got its part.
  { lengths: [0, 111, 889], shares: [0.11, 0.11, 0.78] },
  { lengths: [0, 0], shares: [0.5, 0.5] },
  { lengths: [91, ...Array(9).fill(1)], shares: Array(10).fill(0.1) },
  { lengths: [], shares: [] },
])('segments of $lengths get $shares', ({ lengths, shares }) => {
  const given = segmentShares(lengths);
  // Scaling can leave errors in the last digits of a float, which `toEqual` would not forgive, so
  // six decimals are compared.
  expect(given.map((share) => Number(share.toFixed(6)))).toEqual(shares);
});
