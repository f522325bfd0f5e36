/*
 * Draws every material at four panel sizes and checks that each frame has one color for each
 * light, that none is entirely black, and that they are not all alike.
 */
import { expect, test } from 'vitest';
import { BLACK } from '../../../base/color';
import { materialDocument, materialNames } from './materials';

const sizes = [
  { width: 16, height: 16 },
  { width: 32, height: 8 },
  { width: 8, height: 30 },
  { width: 8, height: 8 },
];

test.each(materialNames)('%s moves on panels of any size', (name) => {
  for (const size of sizes) {
    const animation = materialDocument(name, size).layers[0]?.animation;
    if (animation?.name !== 'Frame-by-frame') throw new Error(`It is ${animation?.name}`);
    const { frames } = animation.parameters;
    expect(frames.every(({ length }) => length === size.width * size.height)).toBe(true);
    expect(frames.every((frame) => frame.some((color) => color !== BLACK))).toBe(true);
    // As text, frames with the same colors count as one; the arrays themselves would always
    // differ.
    expect(new Set(frames.map(String)).size).toBeGreaterThan(1);
    // A matrix takes no more of them, and they can all be changed by hand.
    expect(frames.length).toBeLessThanOrEqual(60);
  }
});
