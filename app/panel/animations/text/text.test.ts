/*
 * Draws text animations on tiny panels and compares the lights, written as strings, with the
 * expected rows. Letters come out as two lit lights and a dark one, so `ab` is six wide and shifts
 * can be counted by hand.
 */
import { expect, test } from 'vitest';
import { RED } from '../../../base/color';
import { newLayer } from '../../documents/EffectDocument';
import { blockLetters as canvas, framesOf } from '../../engines/framesFixture';
import { bestFrameOf, frameCountOf } from '../../engines/rendererOf';
import { newAnimation } from '../animations';
import type { TextParams } from './textSettings';

const textOf = (parameters: Partial<TextParams>) =>
  newAnimation('DotMatrixText', { text: 'ab', fontSize: 1, color: RED, speed: 1, ...parameters });

// Each record leads from frame numbers to rows. At speed 1 a text moves 10 tenths, one light, a
// frame, and begins anew after 4 + 6 = 10 frames. With `position` -1 the letter starts at round((0
// - 3) / 2) = -1, so its first light is cut off.
test.each<[what: string, Partial<TextParams>, Record<number, string[]>]>([
  [
    'runs in from the right, out to the left, and in again',
    {},
    {
      0: ['. . . .'],
      1: ['. . . R'],
      4: ['R R . R'],
      9: ['. . . .'],
      10: ['. . . .'],
      11: ['. . . R'],
    },
  ],
  ['runs to the right', { direction: 'right' }, { 0: ['. . . .'], 3: ['R R . .'], 6: ['R R . R'] }],
  [
    'turns around behind the edge',
    { backAndForth: true },
    { 8: ['R . . .'], 10: ['. . . .'], 12: ['R . . .'], 16: ['R R . R'], 20: ['. . . .'] },
  ],
  ['moves a light in ten frames at least', { speed: 0 }, { 9: ['. . . .'], 10: ['. . . R'] }],
  ['stands in the middle', { direction: 'none', text: 'a' }, { 0: ['. R R .'], 9: ['. R R .'] }],
  [
    'stands at an end, on its own ground',
    { direction: 'none', text: 'a', position: -1, backgroundColor: 0xff0000ff },
    { 0: ['R B B B'] },
  ],
  [
    'has a gradient that stays where it is',
    { gradientId: 3 },
    { 4: ['ff00ff R . G'], 5: ['ff00ff . Y G'] },
  ],
  ['is empty', { text: '', backgroundColor: 0xff0000ff }, { 0: ['B B B B'] }],
])('a text %s', (_, parameters, frames) => {
  // Keys that are whole numbers are listed in ascending order, so frames and expected rows stay
  // matched.
  const drawn = framesOf(
    textOf(parameters),
    { width: 4, height: 1 },
    Object.keys(frames).map(Number),
    { canvas },
  );
  expect(drawn).toEqual(Object.values(frames));
});

test('the other kind of text takes two steps at once', () => {
  const text = newAnimation('Text', { text: 'ab', fontSize: 1, color: RED, speed: 1 });
  // A pace of 2 makes the step 20 tenths: the shift goes -4, -2, 0, 2, 4.
  const frames = framesOf(text, { width: 4, height: 1 }, [0, 1, 2, 3, 4], { canvas });
  expect(frames.flat()).toEqual(['. . . .', '. . R R', 'R R . R', '. R R .', 'R . . .']);
});

test.each(['🇩🇪', '👍🏽'])(
  '%s is drawn as one letter, not as the two signs that it is made of',
  (text) => {
    const size = { width: 12, height: 1 };
    const [frame] = framesOf(textOf({ direction: 'none', text }), size, [0], { canvas });
    expect(frame).toEqual(['R R . R R . . . . . . .']);
  },
);

test('a text rises from below, its lines under each other', () => {
  // The shorter line is centered: it begins floor((6 - 3) / 2) = 1 light in.
  const rising = textOf({ text: 'a\nbc', direction: 'top' });
  expect(framesOf(rising, { width: 5, height: 2 }, [1, 2], { canvas })).toEqual([
    ['. . . . .', '. R R . .'],
    ['. R R . .', 'R R . R R'],
  ]);
});

test.each(['left', 'right', 'top', 'bottom', 'none'] as const)(
  'a picture that stands still shows the beginning of a text that moves: %s',
  (direction) => {
    // Running left, 50 tenths in steps of 3 take 17 frames; the text is then at tenth 1, which
    // rounds down to shift 0.
    const text = textOf({ direction, speed: 0.3 });
    const size = { width: 5, height: 1 };
    const best = bestFrameOf({ layers: [newLayer(text)] }, size, { canvas });
    expect(framesOf(text, size, [best], { canvas })).toEqual([['R R . R R']]);
  },
);

test('a long text is whole, although no canvas is as long', () => {
  const text = textOf({ text: 'a'.repeat(3000) });
  // Shows lights 4092 to 4098 of 9000: the seam between two pieces, at 4096, cuts through a
  // letter.
  const [frame] = framesOf(text, { width: 7, height: 1 }, [4099], { canvas });
  expect(frame).toEqual(['R R . R R . R']);
});

test('a recording shows the text to its end, whatever else there is', () => {
  const framesFor = (parameters: Partial<TextParams>) =>
    frameCountOf(
      { layers: [newLayer(newAnimation('Fire')), newLayer(textOf(parameters))] },
      { width: 4, height: 1 },
      { canvas },
    );
  // 60 + 40 tenths in steps of 10 are 10 frames; half the speed and the way back make 40.
  expect(framesFor({})).toBe(10);
  expect(framesFor({ backAndForth: true, speed: 0.5 })).toBe(40);
  expect(framesFor({ direction: 'none' })).toBe(1);
});
