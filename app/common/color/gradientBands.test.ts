/*
 * Checks that each color gets two stops, the start and end of its band. Four colors leave (1 -
 * 0.36) / 3, about 0.2133, for each blend, so the second band starts at 0.3033.
 */
import { expect, test } from 'vitest';
import { gradientBands } from './gradientBands';

test.each([
  [[1], [0, 1]],
  [
    [1, 2],
    [0, 0.09, 0.91, 1],
  ],
  [
    [1, 2, 3, 4],
    [0, 0.09, 0.3033, 0.3933, 0.6067, 0.6967, 0.91, 1],
  ],
])('the colors %j keep a band each', (colors, positions) => {
  const stops = gradientBands(colors);
  expect(stops.map(({ position }) => Number(position.toFixed(4)))).toEqual(positions);
  expect(stops.map(({ color }) => color)).toEqual(colors.flatMap((color) => [color, color]));
});
