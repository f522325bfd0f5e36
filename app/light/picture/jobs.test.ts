/*
 * Compares recorded frames, byte by byte, with those that the matrix engine draws for the same
 * document, size and moments.
 */
import { expect, test } from 'vitest';
import { newFrame } from '../../base/leds';
import { jobs } from './jobs';
import { engines } from './panel/engines';
import { atRest } from './strip/LiveStrip';

test('a recording has the very frames that a picture shows at these moments', () => {
  const document = {
    effect: {
      name: 'Horiz Fade',
      colors: { color: 0, white: 0, chosen: [0xffff0000, 0xff0000ff] },
      isMusic: false,
    },
    brightness: 1,
    reversed: false,
    runLength: 64,
    motion: { ...atRest, pace: 40 },
  };
  const size = { width: 5, height: 3 };
  const recorded = jobs.record({
    engine: 'matrix',
    document,
    ...size,
    start: 2,
    frameCount: 3,
    framesPerSecond: 4,
  });
  // The moments of the recording: from 2 seconds on, in steps of 1 / 4 second.
  const shown = [2, 2.25, 2.5].map((time) => {
    const { pixels } = newFrame(size);
    engines.matrix(document, size, time, pixels);
    return [...pixels];
  });
  expect([...recorded]).toEqual(shown.flat());
  // The effect has to move, or equal frames would say nothing about the times.
  expect(shown[0]).not.toEqual(shown[1]);
});
