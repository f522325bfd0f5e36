/*
 * Draws each built-in matrix effect on a panel of 12 by 8 at four moments, and checks that light
 * shows in at least one of the frames and that the effect's name is known on its page.
 */
import { expect, test } from 'vitest';
import { newFrame } from '../../../base/leds';
import { matrixEffects } from '../../../device/families/matrixEffects';
import { effects, musicEffects } from '../../../panel/animations/matrix/effects';
import type { StripLook } from '../strip/LiveStrip';
import { atRest } from '../strip/Motion';
import { matrixLook } from './matrixLook';

const colors = { color: 0xff00ff00, white: 0, chosen: [0xffff0000, 0xff0000ff] };
const builtIn = matrixEffects.flatMap(({ page, effects }) =>
  effects.map(({ name }) => [name, page === 'music'] as const),
);

test.each(builtIn)('%s lights a panel, and any moment can be drawn alone', (name, isMusic) => {
  const look: StripLook = {
    effect: { name, colors, isMusic },
    brightness: 1,
    reversed: false,
    runLength: 64,
    motion: { ...atRest, pace: 20 },
  };
  const draw = (time: number) => {
    const { pixels, ...size } = newFrame({ width: 12, height: 8 });
    matrixLook(look, size, time, pixels);
    return pixels;
  };
  const frames = [1, 2, 3, 4].map(draw);
  expect(frames.some((pixels) => pixels.some((level) => level > 60))).toBe(true);
  // Second 2 comes again after second 4, with the same `look.effect` and so the same kept drawing
  // function: whatever a later frame left behind in it must not show.
  expect(draw(2)).toEqual(frames[1]);
  expect(Object.keys(isMusic ? musicEffects : effects)).toContain(name);
});
