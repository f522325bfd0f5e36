/*
 * Checks how overly bright colors turn whiter, and that motions of equal pace are shared.
 */
import { expect, test } from 'vitest';
import { brightened } from './glare';
import { atRest, withPace } from './Motion';

test('a strip that shines too brightly for a screen keeps its hue', () => {
  const shown = (...color: number[]) => {
    const pixels = new Uint8ClampedArray(4);
    brightened(Uint8ClampedArray.of(...color, 255), 2.2, pixels);
    return [...pixels];
  };
  // Orange, violet and azure: cut off part by part, they were yellow, magenta and cyan.
  expect(shown(255, 128, 0)).toEqual([255, 166, 77, 255]);
  // Level 255 * 2.2 is 1.2 over full, which makes 0.25 * 1.2 = 0.3 white: 128 rises to 166, and 0
  // to about 76.5.
  expect(shown(128, 0, 255)).toEqual([166, 77, 255, 255]);
  expect(shown(0, 128, 255)).toEqual([77, 166, 255, 255]);
});

test('pictures of one light run alike, whenever they were opened and however its speed changes', () => {
  const above = withPace(atRest, 16, 100);
  const ring = withPace(atRest, 16, 107);
  expect(ring).toBe(above);
  // `toBe` asks for the same object: the later call gets the motion begun at 110.01, not one of
  // its own from 110.
  expect(withPace(ring, 20, 110.01)).toBe(withPace(above, 20, 110));
  expect(withPace(atRest, 20, 120)).toBe(withPace(above, 20, 120));
});
