import type { LedSize } from '../../base/leds';
import {
  type Animation,
  type AnimationName,
  type AnimationOf,
  kinds,
} from '../animations/animations';
import { chanceOf } from '../animations/chance';
import {
  type Draw,
  framesOfRounds,
  type Kind,
  type NewCanvas,
  offscreen,
  type Spectrum,
  type Stage,
} from '../animations/Kind';
import type { AnimationLayer, EffectDocument } from '../documents/EffectDocument';
import { blendLayer, copyLayer } from './layers';

const SEED = 1;

export interface RendererOptions {
  /** What chance begins with: the same frames again for the same seed. */
  readonly seed?: number | undefined;
  /** What can be heard at this moment. Without it, music effects make up a sound. */
  readonly spectrum?: (() => Spectrum | undefined) | undefined;
  /** For workers and tests without canvases of their own. */
  readonly canvas?: NewCanvas | undefined;
}

export interface Renderer {
  /**
   * Writes a frame into `pixels`: three bytes (red, green, blue) a light, row by row. Frames are asked
   * for one after the other; with an earlier one, all begins anew.
   */
  readonly draw: (frame: number, pixels: Uint8Array) => void;
}

const stageOf = (
  { width, height }: LedSize,
  { seed = SEED, spectrum = () => undefined, canvas = offscreen }: RendererOptions,
  twin = 0,
): Stage => ({ width, height, chance: chanceOf(seed + twin), spectrum, newCanvas: canvas });

/**
 * How many layers below play the same: those have other colors and places. All else looks as it does alone,
 * whatever is added or hidden beside it.
 */
const twinsBelow = (layers: readonly AnimationLayer[], place: number): number =>
  layers.slice(0, place).filter((below) => below.animation.name === layers[place]?.animation.name)
    .length;

/** Each name has parameters of its own, which the types of a table can't tell. */
const kindOf = ({ name }: AnimationOf<AnimationName>) => kinds[name] as Kind<unknown>;

function drawOf(animation: Animation, stage: Stage): Draw {
  if (animation.name === 'Empty') return (pixels) => pixels.fill(0);
  return kindOf(animation).begin(animation.parameters, stage);
}

/** Draws what a document looks like on a panel of this size: for previews, live frames and recordings. */
export function rendererOf(
  { layers }: Pick<EffectDocument, 'layers'>,
  size: LedSize,
  options: RendererOptions = {},
): Renderer {
  const length = size.width * size.height;
  const shown = layers
    .map((layer, place) => ({ ...layer, twin: twinsBelow(layers, place) }))
    .filter(({ visible }) => visible);
  const composed = new Uint32Array(length);
  const begin = () =>
    shown.map(({ animation, filter, blend, twin }) => ({
      draw: drawOf(animation, stageOf(size, options, twin)),
      pixels: new Uint32Array(length),
      filter,
      blend,
    }));
  let players = begin();
  let last = -1;

  return {
    draw: (frame, pixels) => {
      if (frame < last) players = begin();
      last = frame;
      for (let index = 0; index < players.length; index += 1) {
        const player = players[index] as (typeof players)[number];
        player.draw(player.pixels, frame);
        if (index === 0) copyLayer(composed, player.pixels, player.filter);
        else blendLayer(composed, player.pixels, player.filter, player.blend);
      }
      for (let at = 0, to = 0; at < length; at += 1, to += 3) {
        const color = composed[at] as number;
        pixels[to] = color >>> 16;
        pixels[to + 1] = color >>> 8;
        pixels[to + 2] = color;
      }
    },
  };
}

const isText = ({ animation: { name } }: AnimationLayer) =>
  name === 'Text' || name === 'DotMatrixText';

/** Whether there is something to read. */
export const hasWords = ({ layers }: Pick<EffectDocument, 'layers'>): boolean =>
  layers.some((layer) => layer.visible && isText(layer));

/** At 20 frames a second a layer is recorded once; slower ones as often as they need to look full. */
const FULL_RATE = 21;

/**
 * How many frames a recording has: as the layer needs that takes longest. A text is always shown to its end, and nothing
 * but the text.
 */
export function frameCountOf(
  { layers }: Pick<EffectDocument, 'layers'>,
  size: LedSize,
  options: RendererOptions = {},
  framesOf = framesOfRounds,
): number {
  const shown = layers.filter(({ visible }) => visible);
  const texts = shown.filter(isText);
  const counts = (texts.length > 0 ? texts : shown).map(({ animation, fps }) => {
    if (animation.name === 'Empty') return 1;
    const length = kindOf(animation).cycle(animation.parameters, stageOf(size, options));
    return framesOf(length) * Math.max(1, FULL_RATE - fps);
  });
  return Math.max(1, ...counts);
}

/** By then, fires burn and objects have fallen some way. */
const USUAL_BEST = 25;

/** The frame for a picture that stands still: a text has come in by then, and a drawing is finished. */
export function bestFrameOf(
  { layers }: Pick<EffectDocument, 'layers'>,
  size: LedSize,
  options: RendererOptions = {},
): number {
  const frames = layers.flatMap(({ animation, visible }) => {
    if (animation.name === 'Empty' || !visible) return [];
    const { best } = kindOf(animation);
    return best ? [best(animation.parameters, stageOf(size, options))] : [];
  });
  return frames.length > 0 ? Math.max(...frames) : USUAL_BEST;
}
