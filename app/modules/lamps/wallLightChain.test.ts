import { expect, test } from 'vitest';
import { isPossible } from './wallLightChain';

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
