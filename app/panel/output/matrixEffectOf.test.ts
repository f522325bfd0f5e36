import { expect, test } from 'vitest';
import { RED } from '../../base/color';
import { type Animation, newAnimation } from '../animations/animations';
import { newBoard } from '../animations/graffiti';
import { type EffectDocument, newDocument, newLayer } from '../documents/EffectDocument';
import { blockLetters as canvas, rowsOf } from '../engines/framesFixture';
import { matrixEffectOf } from './matrixEffectOf';

const flags = [RED, 0xff00ff00].map((color) => Uint32Array.of(color, color));
const pictures = { frames: flags, width: 2, height: 1, speed: 0.96 };
const text = { text: 'ab', fontSize: 1, color: RED, speed: 0.04 };
const drawing = {
  ...newBoard(2, 1),
  strokes: [{ color: RED, gradient: undefined, cells: Uint32Array.of(1) }],
};
const green = newAnimation('LumetLfx', { lfxModeType: 'solidColor', staticColor: 0xff00ff00 });
const layered = (animation: Animation): EffectDocument => ({
  name: undefined,
  category: 'basic',
  layers: [newLayer(animation), newLayer(green)],
});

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
    'drawings of which there is none yet',
    newDocument('multiframeGraffiti', newAnimation('Pixel Art')),
    { kind: 'animation', frameCount: 11 },
    '. .',
  ],
  [
    'a drawing, as it is in the end',
    newDocument('graffiti', newAnimation('Graffiti', { board: drawing })),
    { kind: 'graffiti', speed: 5, frameCount: 1 },
    '. R',
  ],
])('a matrix gets %s', async (_, document, sent, first) => {
  const effect = matrixEffectOf(document, { width: 2, height: 1 }, { canvas });
  expect(effect).toMatchObject(sent);
  const { width, height } = effect.size;
  const pixels = new Uint8Array(width * height * 3);
  await effect.renderer.draw(0, pixels);
  expect(rowsOf(pixels, width)).toEqual([first]);
});
