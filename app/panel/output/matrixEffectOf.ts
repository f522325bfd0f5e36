import { BLACK, blueOf, greenOf, redOf } from '../../base/color';
import { clamp } from '../../base/interpolation';
import type { LedSize } from '../../base/leds';
import { boardFrames } from '../animations/edited/pixelArt';
import { type Slides, SlideTransition } from '../animations/edited/slides';
import { fittedFrames } from '../animations/fitted';
import { boardPixels } from '../animations/graffiti';
import { textFrame } from '../animations/text/textFrame';
import { textGradients } from '../animations/text/textGradients';
import { type TextParams, TextScrollDirection } from '../animations/text/textSettings';
import type { EffectDocument } from '../documents/EffectDocument';
import { frameCountOf, type RendererOptions, rendererOf } from '../engines/rendererOf';
import { type MatrixEffect, storedFrames } from './matrixEffect';

const bytesOf = (color: number) => [redOf(color), greenOf(color), blueOf(color)];

const FULL_SPEED = 10;
const speedOf = (speed: number) => clamp(Math.round(speed * FULL_SPEED), 1, FULL_SPEED);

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
  const shown = document.layers.filter(({ visible }) => visible);
  const [first] = shown;
  const isPlain = shown.length === 1 && first?.filter === 'none';
  const animation = isPlain ? first.animation : undefined;
  const speed = speedOf(first?.animation.parameters.speed ?? 1);
  switch (animation?.name) {
    case 'DotMatrixText':
      // It knows no way back.
      if (animation.parameters.backAndForth) break;
      return { ...movingText(animation.parameters, size, options), speed };
    case 'Image':
      return { ...slides(animation.parameters, size), speed };
    case 'Frame-by-frame':
      if (document.category === 'image') return { ...slides(animation.parameters, size), speed };
      return { ...frames(animation.parameters, size), kind: kindOf(document), speed };
    case 'Gif':
    case 'Video': {
      // At half speed they show 25 frames a second, as a matrix does at full speed.
      const pace = speedOf(2 * animation.parameters.speed);
      return { ...frames(animation.parameters, size), kind: 'animation', speed: pace };
    }
    case 'Pixel Art': {
      const { boards } = animation.parameters;
      if (boards.length === 0) break;
      return { size, kind: 'animation', speed, ...storedFrames(boardFrames(boards, size), size) };
    }
    case 'Graffiti': {
      const { board } = animation.parameters;
      const drawing = { frames: [boardPixels(board)], width: board.columns, height: board.rows };
      return { ...frames(drawing, size), kind: 'graffiti', speed };
    }
  }
  return {
    kind: 'animation',
    // How fast it runs is drawn into the frames: played slower, it would crawl.
    speed: FULL_SPEED,
    size,
    frameCount: frameCountOf(document, size, options),
    renderer: rendererOf(document, size, options),
  };
}

const kindOf = ({ category }: EffectDocument) =>
  category === 'graffiti' ? 'graffiti' : 'animation';

type Stored = Pick<Slides, 'frames' | 'width' | 'height'>;

const frames = (stored: Stored, size: LedSize) => ({
  size,
  ...storedFrames(fittedFrames(stored.frames, stored, size), size),
});

function slides(parameters: Slides, size: LedSize) {
  const { animation, interval, duration = 0 } = parameters;
  const args = [
    SlideTransition.codeOf(animation),
    interval ? 1 : 0,
    clamp(duration, 0, LONGEST_STAY),
  ];
  return { ...frames(parameters, size), kind: 'image' as const, args };
}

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
