/*
 * Checks the limits of what a wall light drives, and how a chain is cut to them.
 */
import { expect, test } from 'vitest';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { createDevice } from '../../device/families/reports';
import { chainOf, isPossible } from './wallLightChain';

// The first row is just full, 7 × 21 + 3 = 150; one strip or adapter more is too much.
test.each([
  [21, 3, true],
  [22, 3, false],
  [21, 4, false],
  [0, 150, true],
  [0, 1, true],
  [0, 0, false],
  [-1, 1, false],
])('a wall light drives %i strips and %i adapters: %s', (strips, adapters, isRight) => {
  expect(isPossible({ strips, adapters })).toBe(isRight);
});

// Strips are cut first and adapters get the rest: 30 strips become 21, which leave 150 - 147 = 3
// for the 200 adapters.
test.each([
  [[30, 200], { strips: 21, adapters: 3 }],
  [[10, 100], { strips: 10, adapters: 80 }],
  [[0, 200], { strips: 0, adapters: 150 }],
  [undefined, { strips: 1, adapters: 1 }],
])('a wall light that tells of %j is shown with what it can drive', (extra, chain) => {
  const speaker = createDevice({ code: '', name: '', model: builtInModels.modelOf(25) });
  speaker.config.extra = extra;
  expect(chainOf({ speaker })).toEqual(chain);
});
