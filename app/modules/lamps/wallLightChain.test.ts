import { expect, test } from 'vitest';
import { withinRoom } from './wallLightChain';

test.each([
  [{ strips: 21, adapters: 3 }, 'strips', 22, 21],
  [{ strips: 21, adapters: 3 }, 'adapters', 4, 3],
  [{ strips: 20, adapters: 3 }, 'strips', 30, 21],
  [{ strips: 0, adapters: 1 }, 'adapters', 0, 1],
  [{ strips: 1, adapters: 0 }, 'strips', 0, 1],
  [{ strips: 1, adapters: 1 }, 'strips', 0, 0],
  [{ strips: 0, adapters: 150 }, 'strips', 5, 0],
] as const)('%o has room for so many %s: of %i wanted, %i', (chain, part, wanted, count) => {
  expect(withinRoom(chain, part, wanted)).toBe(count);
});
