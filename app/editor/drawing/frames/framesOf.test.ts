/*
 * Checks that frames of a smaller panel are fitted to a larger one, while a frame drawn at full
 * size is kept as it is.
 */
import { expect, test } from 'vitest';
import { BLUE, RED } from '../../../base/color';
import { newAnimation } from '../../../panel/animations/animations';
import { newBoard } from '../../../panel/animations/graffiti';
import { framesOf, settingsOf } from './framesOf';

test('a frame that is drawn for a larger panel is as it was drawn, and those before it grow', () => {
  const small = Uint32Array.of(RED, BLUE);
  const animation = newAnimation('Frame-by-frame', { frames: [small], width: 2, height: 1 });
  const panel = { width: 4, height: 1 };
  const picture = Uint32Array.of(BLUE, RED, RED, BLUE);
  const frames = [...framesOf(animation, panel), { ...newBoard(4, 1), picture }];
  // From two columns to four, each old cell becomes two: red, blue turns into red, red, blue,
  // blue.
  expect(settingsOf(animation, frames, panel)).toEqual({
    frames: [Uint32Array.of(RED, RED, BLUE, BLUE), picture],
    ...panel,
  });
});
