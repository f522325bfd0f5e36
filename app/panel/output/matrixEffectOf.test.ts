/*
 * Pins down how documents become effects that a matrix plays by itself, in two passes. The first
 * turns small documents into effects and compares chosen fields and the pixels of frame 0 with
 * written values. The second has no written pixels: it imitates a matrix by stepping through the
 * effect's frames, or by sliding a text past the panel, and expects the page's own renderer to
 * show the same colors frame by frame. Both draw letters with the same block-letter canvas.
 */
import { describe, expect, test } from 'vitest';
import { RED } from '../../base/color';
import { type Animation, newAnimation } from '../animations/animations';
import { newBoard } from '../animations/graffiti';
import { type EffectDocument, newDocument, newLayer } from '../documents/EffectDocument';
import { blockLetters as canvas, rowsOf } from '../engines/framesFixture';
import { playedByMatrix } from '../engines/playedByMatrix';
import { frameCountOf, rendererOf } from '../engines/rendererOf';
import { matrixEffectOf } from './matrixEffectOf';

/**
 * One frame all red, one all green, each of two pixels to fit the 2 by 1 panel, since stored
 * frames of another length are refused.
 */
const flags = [RED, 0xff00ff00].map((color) => Uint32Array.of(color, color));
const pictures = { frames: flags, width: 2, height: 1, speed: 0.96 };
const text = { text: 'ab', fontSize: 1, color: RED, speed: 0.04 };
/**
 * The stroke covers only cell 1, so the left light stays dark and a drawn row reads ". R".
 */
const drawing = {
  ...newBoard(2, 1),
  strokes: [{ color: RED, gradient: undefined, cells: Uint32Array.of(1) }],
};
const green = newAnimation('LumetLfx', { lfxModeType: 'solidColor', staticColor: 0xff00ff00 });
/**
 * The green layer comes second and covers the first, hence "G G" where the text alone would show
 * letters.
 */
const layered = (animation: Animation): EffectDocument => ({
  name: undefined,
  category: 'basic',
  layers: [newLayer(animation), newLayer(green)],
});

// Gradient arguments are direction, ground color and number of colors, then a position and a color
// for each. Four colors lie floor(255 / 4) = 63 apart: 0, 63, 126, 189.
test.each<[what: string, EffectDocument, sent: object, first: string]>([
  [
    'a text, which the matrix moves',
    newDocument('text', newAnimation('DotMatrixText', text)),
    { kind: 'text', args: [3, 0, 0, 0, 0], speed: 1, frameCount: 1, size: { width: 6, height: 1 } },
    'R R . R R .',
  ],
  [
    'a text with a gradient on its own ground',
    newDocument(
      'text',
      newAnimation('DotMatrixText', { ...text, gradientId: 3, backgroundColor: 0xff010203 }),
    ),
    {
      args: [3, 1, 2, 3, 4, 0, 255, 0, 255, 63, 255, 0, 0, 126, 255, 255, 0, 189, 0, 255, 0],
    },
    'W W . W W .',
  ],
  [
    'a text that turns around, which no matrix can',
    newDocument('text', newAnimation('DotMatrixText', { ...text, backAndForth: true })),
    { kind: 'animation', speed: 10, frameCount: 160 },
    '. .',
  ],
  [
    'a text with something over it',
    layered(newAnimation('DotMatrixText', text)),
    { kind: 'animation', frameCount: 80 },
    'G G',
  ],
  [
    'pictures, which the matrix slides',
    newDocument('image', newAnimation('Image', { ...pictures, interval: true, duration: 4 })),
    { kind: 'image', args: [3, 1, 4], speed: 10, frameCount: 2 },
    'R R',
  ],
  [
    'stored frames',
    newDocument('gif', newAnimation('Frame-by-frame', pictures)),
    { kind: 'animation', frameCount: 2 },
    'R R',
  ],
  [
    'drawings that follow each other, each once',
    newDocument('multiframeGraffiti', newAnimation('Pixel Art', { boards: [drawing, drawing] })),
    { kind: 'animation', speed: 5, frameCount: 2 },
    '. R',
  ],
  [
    'a drawing, as it is in the end',
    newDocument('graffiti', newAnimation('Graffiti', { board: drawing })),
    { kind: 'graffiti', speed: 5, frameCount: 1 },
    '. R',
  ],
])('a matrix gets %s', async (_, document, sent, first) => {
  const effect = matrixEffectOf(document, { width: 2, height: 1 }, { canvas });
  // Compares only the fields a row names, so a row may leave out what it isn't about.
  expect(effect).toMatchObject(sent);
  // Taken from the effect, not the panel: a text's frame is 6 wide here, on a panel of 2.
  const { width, height } = effect.size;
  const pixels = new Uint8Array(width * height * 3);
  await effect.renderer.draw(0, pixels);
  expect(rowsOf(pixels, width)).toEqual([first]);
});

const red = (width: number) => new Uint32Array(width).fill(RED);
/**
 * R R R R, R G G G and R R B B: all differ, so a frame shown too early or late is noticed. Each
 * call of red makes a new array, which fill may change.
 */
const three = [red(4), red(4).fill(0xff00ff00, 1), red(4).fill(0xff0000ff, 2)];
const clip = { frames: three, width: 4, height: 1 };
const boards = three.map((picture) => ({ ...newBoard(4, 1), picture }));
const strokes = [{ color: RED, gradient: undefined, cells: Uint32Array.of(0, 1, 2, 3) }];

describe.each([0.1, 0.5, 1])(
  'at speed %d, a matrix and its page show the same at any moment:',
  (speed) => {
    test.each<[Animation, EffectDocument['category']]>([
      [newAnimation('Pixel Art', { boards, speed }), 'multiframeGraffiti'],
      [newAnimation('Frame-by-frame', { ...clip, speed }), 'multiframeGraffiti'],
      [newAnimation('Gif', { ...clip, speed: speed / 2 }), 'gif'],
      [newAnimation('Video', { ...clip, speed: speed / 2 }), 'video'],
      [newAnimation('Graffiti', { board: { ...newBoard(4, 1), strokes }, speed }), 'graffiti'],
      [newAnimation('DotMatrixText', { text: 'ab', fontSize: 1, speed }), 'text'],
      [newAnimation('Text', { text: 'ab', fontSize: 1, speed }), 'text'],
      [newAnimation('Wave', { speed }), 'basic'],
    ])('$name', async (animation, category) => {
      const size = { width: 4, height: 1 };
      const document = newDocument(category, animation);
      const effect = matrixEffectOf(document, size, { canvas });
      const page = rendererOf(playedByMatrix(document, size), size, { canvas });
      const { width } = effect.size;
      for (
        let frame = 0;
        frame < Math.min(40, frameCountOf(document, size, { canvas }));
        frame += 1
      ) {
        // A matrix goes on by 25 steps a second at its highest speed, as the page does with each frame.
        const step = Math.floor((frame * effect.speed) / 10);
        const sent = new Uint8Array(width * 3);
        const isText = effect.kind === 'text';
        // A text has just frame 0; others start over after their last. At level 5, frame 7 gives
        // step 3, which is picture 0 of three.
        await effect.renderer.draw(isText ? 0 : step % effect.frameCount, sent);
        // A text enters from the right: at step 0 all four columns lie before it and are dark, at
        // step 1 the last column shows its column 0. Six columns wide, it has left by step 10.
        const moved = Array.from({ length: 4 }, (_, column) => {
          const at = 3 * (isText ? column + step - 4 : column);
          return at < 0 || at >= sent.length ? [0, 0, 0] : [...sent.subarray(at, at + 3)];
        });
        const shown = new Uint8Array(4 * 3);
        page.draw(frame, shown);
        // Nested triples and plain bytes both join into the same comma-separated text, and the
        // leading number tells which frame differed.
        expect(`${frame} ${shown}`).toBe(`${frame} ${moved}`);
      }
    });
  },
);
