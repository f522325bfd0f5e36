import { BLACK, blueOf, greenOf, redOf } from '../../base/color';
import { clamp } from '../../base/interpolation';
import type { LedSize } from '../../base/leds';
import type { AnimationOf } from '../animations/animations';
import { SlideTransition } from '../animations/edited/slides';
import { textFrame } from '../animations/text/textFrame';
import { textGradients } from '../animations/text/textGradients';
import { type TextParams, TextScrollDirection } from '../animations/text/textSettings';
import type { EffectDocument } from '../documents/EffectDocument';
import { levelOf, levelOfFrames, playedAlone } from '../engines/playedByMatrix';
import { frameCountOf, hasWords, type RendererOptions, rendererOf } from '../engines/rendererOf';
import { type MatrixEffect, storedFrames } from './matrixEffect';

const bytesOf = (color: number) => [redOf(color), greenOf(color), blueOf(color)];

/** Of a picture, in seconds. */
const LONGEST_STAY = 0xff;

/**
 * A document as a matrix plays it by itself. It moves texts and slides pictures on its own, so that
 * these take a few frames only; everything else is drawn for it.
 */
export function matrixEffectOf(
  document: EffectDocument,
  size: LedSize,
  options: RendererOptions = {},
): MatrixEffect {
  const animation = playedAlone(document, size);
  switch (animation?.name) {
    case 'DotMatrixText': {
      const { parameters } = animation;
      // A matrix knows no way back.
      if (parameters.backAndForth) break;
      return { ...movingText(parameters, size, options), speed: levelOf(parameters.speed) };
    }
    case 'Image':
      return { ...frames(animation.parameters, size), kind: 'image', args: slideArgs(animation) };
    case 'Gif': {
      const kind = document.category === 'graffiti' ? 'graffiti' : 'animation';
      return { ...frames(animation.parameters, size), kind };
    }
  }
  return {
    kind: 'animation',
    // How fast it runs is drawn into the frames: played slower, it would crawl.
    speed: levelOf(1),
    size,
    frameCount: frameCountOf(document, size, options),
    hasWords: hasWords(document),
    renderer: rendererOf(document, size, options),
  };
}

interface Stored {
  readonly frames: readonly Uint32Array[];
  readonly speed: number;
}

const frames = ({ frames, speed }: Stored, size: LedSize) => ({
  size,
  speed: levelOfFrames(speed),
  ...storedFrames(frames, size),
});

const slideArgs = ({ parameters: { animation, interval, duration } }: AnimationOf<'Image'>) => [
  SlideTransition.codeOf(animation),
  interval ? 1 : 0,
  clamp(duration, 0, LONGEST_STAY),
];

/** The whole text as a single frame, and how it moves. */
function movingText(parameters: TextParams, size: LedSize, options: RendererOptions) {
  const { pixels, ...textSize } = textFrame(parameters, size, options.canvas);
  const colors = textGradients[parameters.gradientId ?? -1] ?? [];
  const distance = Math.floor(255 / Math.max(1, colors.length));
  const args = [
    TextScrollDirection.codeOf(parameters.direction),
    ...bytesOf(parameters.backgroundColor ?? BLACK),
    colors.length,
    ...colors.flatMap((color, index) => [index * distance, ...bytesOf(color)]),
  ];
  return { kind: 'text' as const, args, size: textSize, ...storedFrames([pixels], textSize) };
}
