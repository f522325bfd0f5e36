import { expect, test } from 'vitest';
import { windingTrack } from './track';

test.each([
  ['a large picture', 343, 208],
  ['a small picture', 288, 120],
  ['one without room for turns', 288, 60],
])('%s: each place is found again from its point', (_, width, height) => {
  const track = windingTrack(width, height, 28);
  expect(track.pointAt(0).x).toBeCloseTo(28);
  expect(track.pointAt(1).x).toBeCloseTo(width - 28);
  let last = track.pointAt(0);
  for (let place = 0; place <= 1; place += 0.01) {
    const point = track.pointAt(place);
    expect(track.placeAt(point)).toBeCloseTo(place, 5);
    // No jumps, and evenly along the strip.
    expect(Math.hypot(point.x - last.x, point.y - last.y)).toBeLessThan(0.0101 * track.length);
    last = point;
  }
  // A finger below the last row means the nearest place, not the beginning.
  expect(track.placeAt({ x: width - 28, y: height + 200 })).toBe(1);
});
