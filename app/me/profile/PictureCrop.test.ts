/*
 * Takes one crop of a picture twice as wide as high through moves and zooms, each step starting
 * where the last one ended.
 */
import { expect, test } from 'vitest';
import { PictureCrop } from './PictureCrop';

test('the square begins in the middle, follows the finger and never leaves the picture', () => {
  const crop = new PictureCrop({ width: 400, height: 200 });
  expect([crop.side, crop.corner]).toEqual([1, { x: 0.5, y: 0 }]);
  crop.moveBy(0.25, 3);
  expect(crop.corner).toEqual({ x: 0.75, y: 0 });
  crop.setZoom(2);
  crop.moveBy(9, -9);
  // The side is now 0.5, so the corner stops at 2 - 0.5 = 1.5.
  expect([crop.side, crop.corner]).toEqual([0.5, { x: 1.5, y: 0 }]);
  // The way back to the whole picture leads over its edge.
  crop.setZoom(0.1);
  expect([crop.side, crop.corner]).toEqual([1, { x: 1, y: 0 }]);
});
