/*
 * Checks the word and the six digits given for two reds, an orange, a pink, a near-white and
 * black.
 */
import { expect, it } from 'vitest';
import { nameOfColor } from './nameOfColor';

it.each([
  [0xffff0000, 'Red, #FF0000'],
  [0xffff0022, 'Red, #FF0022'],
  [0xffff8a3d, 'Orange, #FF8A3D'],
  [0xffff00ff, 'Pink, #FF00FF'],
  [0xfffff4e8, 'White, #FFF4E8'],
  [0xff000000, 'No light, #000000'],
])('tells a color by a word', (color, name) => expect(nameOfColor(color)).toBe(name));
