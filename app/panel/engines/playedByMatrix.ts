import { clamp } from '../../base/interpolation';
import type { LedSize } from '../../base/leds';
import { type Animation, newAnimation } from '../animations/animations';
import { boardFrames } from '../animations/edited/pixelArt';
import { fittedFrames } from '../animations/fitted';
import { type EffectDocument, newLayer } from '../documents/EffectDocument';

/** How fast a matrix can play. At the highest, it shows 25 pictures a second, or moves them by as many LEDs. */
export const SPEED_LEVELS = 10;

export const levelOf = (speed: number): number =>
  clamp(Math.round(speed * SPEED_LEVELS), 1, SPEED_LEVELS);

/** The level of clips and slides, which get on as far at half the speed. */
export const levelOfFrames = (speed: number): number => levelOf(2 * speed);
const speedOfFrames = (level: number): number => level / (2 * SPEED_LEVELS);

/**
 * A document as a matrix shows it, and so do pictures of the matrix: drawings follow each other, a single one stands
 * still, and all have one of ten speeds. What the matrix can't play by itself is drawn for it frame by frame, and looks
 * the same everywhere.
 */
export function playedByMatrix(document: EffectDocument, size: LedSize): EffectDocument {
  const animation = playedAlone(document, size);
  return animation ? { ...document, layers: [newLayer(animation)] } : document;
}

/** What the matrix gets to play by itself: nothing where layers go together. */
export function playedAlone(
  { layers, category }: EffectDocument,
  size: LedSize,
): Animation | undefined {
  const [layer, ...others] = layers.filter(({ visible }) => visible);
  if (!layer || others.length > 0 || layer.filter !== 'none') return undefined;
  const { animation } = layer;
  const clip = (frames: readonly Uint32Array[], level: number) =>
    newAnimation('Gif', { frames, ...size, speed: speedOfFrames(level) });
  switch (animation.name) {
    case 'Graffiti':
      return clip(boardFrames([animation.parameters.board], size), levelOf(0.5));
    case 'Pixel Art': {
      const { boards, speed } = animation.parameters;
      return clip(boardFrames(boards, size), levelOf(speed));
    }
    case 'Gif':
    case 'Video': {
      const { frames, speed } = animation.parameters;
      return clip(fittedFrames(frames, animation.parameters, size), levelOfFrames(speed));
    }
    case 'Image':
    case 'Frame-by-frame': {
      const { parameters } = animation;
      const frames = fittedFrames(parameters.frames, parameters, size);
      const level = levelOf(parameters.speed);
      if (animation.name === 'Frame-by-frame' && category !== 'image') return clip(frames, level);
      const { interval, duration = 0 } = parameters;
      const speed = speedOfFrames(level);
      const settings = { animation: parameters.animation, interval, duration, speed };
      return newAnimation('Image', { ...settings, frames, ...size });
    }
    default:
      return animation;
  }
}
