/*
 * Checks the arithmetic of the crop: where the part starts, how moving and zooming are held inside
 * the picture, and that MobX observers hear of a move.
 */
import { autorun } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { PictureCrop } from './PictureCrop';

test('the part begins in the middle, follows the finger and never leaves the picture', () => {
  const crop = new PictureCrop({ width: 400, height: 200 });
  const seen: number[] = [];
  onTestFinished(autorun(() => void seen.push(crop.part.left)));
  expect(crop.part).toEqual({ left: 100, top: 0, width: 200, height: 200 });
  crop.moveBy(0.25, 3);
  expect(crop.part).toMatchObject({ left: 150, top: 0 });
  expect(seen).toEqual([100, 150]);
  crop.setZoom(2);
  crop.moveBy(9, -9);
  // At zoom 2 the part is 100 wide, which leaves 150 of room on either side. The shift of 50 + 900
  // is cut to 150, so left is 150 + 150 = 300.
  expect(crop.part).toEqual({ left: 300, top: 0, width: 100, height: 100 });
  // The way back to the whole picture leads over its edge.
  crop.setZoom(0.1);
  expect(crop.part).toEqual({ left: 200, top: 0, width: 200, height: 200 });
});

test('the part has the shape that is wanted, whatever that of the picture', () => {
  const partOf = (width: number, height: number) => new PictureCrop({ width, height }, 2).part;
  expect(partOf(100, 100)).toEqual({ left: 0, top: 25, width: 100, height: 50 });
  expect(partOf(300, 100)).toEqual({ left: 50, top: 0, width: 200, height: 100 });
});
