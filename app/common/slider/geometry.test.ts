/*
 * Checks where a finger counts as being on an open ring, and which share of the range its angle
 * gives.
 */
import { expect, test } from 'vitest';
import { alongArc } from './geometry';

/**
 * The radius is 100, so `isOn` begins at 100 - 2 * 20 = 60 pixels from the middle, while `shareAt`
 * gives no share within 20.
 */
const area = { width: 200, height: 200 };
const { isOn, shareAt } = alongArc(290, 20);

// The right lies at 90 degrees: 90 / 290 + 0.5 is about 0.81. Beyond the ends, shares stay
// unclamped.
test.each([
  ['the top', { x: 100, y: 5 }, true, 0.5],
  ['the right', { x: 195, y: 100 }, true, 0.81],
  ['beyond the first end', { x: 90, y: 195 }, true, -0.1],
  ['beyond the last end', { x: 110, y: 195 }, true, 1.1],
  ['what stands in the ring', { x: 100, y: 60 }, false, 0.5],
  ['the very middle', { x: 101, y: 99 }, false, undefined],
])('a finger at %s of an open ring', (_, point, means, share) => {
  expect(isOn?.(point, area)).toBe(means);
  const found = shareAt(point, area);
  expect(found === undefined ? found : Math.round(found * 100) / 100).toBe(share);
});
