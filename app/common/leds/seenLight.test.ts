/*
 * Runs each red level from 0 to 255 through both functions and checks the curve that comes out.
 */
import { expect, test } from 'vitest';
import { gainOf, seenLevel } from './seenLight';

test('a dark light is told from an unlit one, and none looks brighter than a brighter one', () => {
  const seen = Array.from({ length: 256 }, (_, level) => seenLevel(level, gainOf(level, 0, 0)));
  // About 60.5 for level 1 against 34 for level 0.
  expect(seen[1]).toBeGreaterThan((seen[0] as number) + 20);
  expect(seen).toEqual(seen.toSorted((one, other) => one - other));
  expect(seen.slice(110)).toEqual(Array.from({ length: 146 }, (_, at) => 110 + at));
});
