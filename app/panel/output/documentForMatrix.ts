import { BLACK, blueOf, greenOf, redOf } from '../../base/color';
import type { LedSize } from '../../base/leds';
import type { EffectDocument } from '../documents/EffectDocument';
import { SlideTransition, TextScrollDirection } from '../documents/enumerations';
import type { FrameSequenceParams, TextParams } from '../documents/parameters';
import { frameCountOf, type RendererOptions, rendererOf } from '../engines/rendererOf';
import { textFrame } from '../engines/text/textFrame';
import { textGradients } from '../engines/text/textGradients';
import { type MatrixEffect, type MatrixKind, storedFrames } from './matrixEffect';

const rgb = (color: number) => [redOf(color), greenOf(color), blueOf(color)];

/** From 1 to 10, as matrices count it. */
const speedOf = (speed: number) => Math.min(10, Math.max(1, Math.round(speed * 10)));

/** The matrix moves a text and runs its gradient through it by itself. */
function textArgs({ direction, backgroundColor = BLACK, gradientId }: TextParams): number[] {
  const colors = textGradients[gradientId ?? -1] ?? [];
  const step = Math.floor(255 / colors.length);
  return [
    TextScrollDirection.codeOf(direction),
    ...rgb(backgroundColor),
    colors.length,
    ...colors.flatMap((color, index) => [index * step, ...rgb(color)]),
  ];
}

const slideArgs = ({ animation, interval, duration = 0 }: FrameSequenceParams): number[] => [
  SlideTransition.codeOf(animation),
  Number(interval),
  duration,
];

/**
 * What a matrix of this size is sent of a document: a text as one large picture, stored pictures as they are,
 * and of all else each frame as it is drawn.
 */
export function documentForMatrix(
  document: EffectDocument,
  size: LedSize,
  kind: MatrixKind,
  options: RendererOptions = {},
): MatrixEffect {
  const first = document.layers.find(({ visible }) => visible)?.animation;
  if (!first) throw new RangeError('There is nothing to show');
  const common = { kind, speed: speedOf(first.parameters.speed) };
  if (first.name === 'DotMatrixText') {
    const text = textFrame(first.parameters, size, options.canvas);
    const { width, height } = text;
    const args = textArgs(first.parameters);
    return { ...common, args, size: { width, height }, ...storedFrames([text.pixels], text) };
  }
  if (first.name === 'Frame-by-frame') {
    const args = kind === 'image' ? slideArgs(first.parameters) : [];
    return { ...common, args, size, ...storedFrames(first.parameters.frames, size) };
  }
  return {
    ...common,
    size,
    frameCount: frameCountOf(document, size, options),
    renderer: rendererOf(document, size, options),
  };
}
