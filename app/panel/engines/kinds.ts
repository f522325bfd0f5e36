/*
 * Joins each animation's name to the code that draws it, to the number of frames after which it
 * repeats and, for some, to the frame that shows it best. Helpers build the rows: one for effects
 * without a real repetition, one for effects that work out their own, and one for the shapes in
 * two colors, whose length follows from speed and panel size. The type of the table demands a row
 * for every name, with functions that take that animation's own parameters.
 */
import type { LedSize } from '../../base/leds';
import type { AnimationName, AnimationOf } from '../documents/animations';
import { expandingObject } from './creative/expandingObject';
import { fade, fadeCycle } from './creative/fades';
import { fallingObject } from './creative/fallingObject';
import { fire } from './creative/fire';
import { fractal } from './creative/fractal';
import { grid, gridCycle } from './creative/grid';
import { knightRider, knightRiderCycle } from './creative/knightRider';
import { metaBall } from './creative/metaBall';
import { object3D, object3DCycle } from './creative/object3D';
import { plasma } from './creative/plasma';
import { fadingPixel, randomPixel } from './creative/singlePixels';
import { spectrumBars } from './creative/spectrumBars';
import { shapes, twoColors } from './creative/twoColors';
import { wave, waveCycle } from './creative/wave';
import type { Kind, Stage } from './Kind';
import { lumetEffect } from './matrix/lumetEffect';
import { clip, clipCycle } from './stored/clip';
import { graffiti, graffitiCycle } from './stored/graffiti';
import { pixelArt, pixelArtCycle } from './stored/pixelArt';
import { frameByFrame, frameByFrameCycle, images, imagesCycle, slidesBest } from './stored/slides';
import { text, textBest, textCycle } from './text/text';

/**
 * All three functions get the same parameters, so what changes them for drawing has to change them
 * for the other two as well. `Text` therefore wraps each of its three in the same font.
 */
interface Row<Parameters> {
  readonly kind: Kind<Parameters>;
  /** How many frames it takes until all begins anew. */
  readonly cycle: (parameters: Parameters, stage: Stage) => number;
  /** The frame that shows best what it is, where that isn't just any. */
  readonly best?: (parameters: Parameters, stage: Stage) => number;
}

/**
 * Ties each row to its name: a kind made for other parameters doesn't compile where the two don't
 * fit.
 */
type ParametersOf<Name extends AnimationName> = AnimationOf<Name>['parameters'];

/** Chance never begins anew: so much of it makes a recording that nobody gets tired of at once. */
const ENDLESS = 120;

/**
 * For effects that have no frame to begin anew at; they name no best frame either.
 */
const endless = <Parameters>(kind: Kind<Parameters>): Row<Parameters> => ({
  kind,
  // The same for any speed and any panel, as both arguments are ignored.
  cycle: () => ENDLESS,
});

/**
 * Without `best` the key is absent, not merely undefined, because spreading undefined adds
 * nothing.
 */
const row = <Parameters>(
  kind: Kind<Parameters>,
  cycle: Row<Parameters>['cycle'],
  best?: Row<Parameters>['best'],
): Row<Parameters> => ({ kind, cycle, ...(best && { best }) });

/**
 * One row serves eight names, and nothing here tells `fade` which of them it draws: the parameters
 * have to.
 */
const fades = row(fade, fadeCycle);

/** `duration` is how much time, as its formula counts it, a shape needs to come back. */
const twoColored = (
  name: keyof typeof shapes,
  duration: (size: LedSize) => number,
): Row<ParametersOf<'Ripple'>> =>
  row(twoColors(shapes[name]), ({ speed }, size) =>
    speed > 0 ? Math.max(1, Math.ceil(duration(size) / speed)) : 1,
  );

/**
 * Whole turns in radians, whatever the panel's size. One turn at a speed of half of pi takes 4
 * frames; at a speed of 1 it takes 6.28, which is rounded up to 7.
 */
const rounds = (count: number) => () => 2 * Math.PI * count;

/** For texts whose letters are all equally wide, whatever font they name. */
const inOneWidth =
  <Made>(make: (parameters: ParametersOf<'Text'>, stage: Stage) => Made): typeof make =>
  (parameters, stage) =>
    make({ ...parameters, fontFamily: 'Monospace' }, stage);

/** How each animation is drawn. */
export const kinds: { readonly [Name in AnimationName]: Row<ParametersOf<Name>> } = {
  'Expanding Object': endless(expandingObject),
  Fade: fades,
  'Scrolling Fade': fades,
  'Diagonally Fade': fades,
  'Symmetric Fade': fades,
  'Circle Fade': fades,
  'Diamond Fade': fades,
  'Hyper Fade': fades,
  'Plasma Fade': fades,
  'Fading Pixel': endless(fadingPixel),
  'Falling Object': endless(fallingObject),
  Fire: endless(fire),
  Fractal: endless(fractal),
  Grid: row(grid, gridCycle),
  'Knight Rider': row(knightRider, knightRiderCycle),
  'Meta Ball': endless(metaBall),
  '3D Object': row(object3D, object3DCycle),
  Plasma: endless(plasma),
  'Random Pixel': endless(randomPixel),
  Wave: row(wave, waveCycle),
  Ripple: twoColored('Ripple', rounds(1)),
  'Quarter Ripple': twoColored('Quarter Ripple', rounds(1)),
  'Smooth Noise': twoColored('Smooth Noise', rounds(1)),
  'Spring Water': twoColored('Spring Water', rounds(1)),
  Bloop: twoColored('Bloop', rounds(2)),
  Fireworks: twoColored('Fireworks', rounds(10)),
  'Water Drop': twoColored('Water Drop', ({ width, height }) => 0.9375 * Math.max(width, height)),
  Windmill: twoColored('Windmill', rounds(1)),
  Wipe: twoColored('Wipe', rounds(2)),
  'Soft Wipe': twoColored('Soft Wipe', rounds(2)),
  'Pac-Man': twoColored('Pac-Man', ({ width }) => width / 4),
  'Spectrum Histogram': endless(spectrumBars({ full: 96, isCentered: false })),
  'Centered Spectrum Histogram': endless(spectrumBars({ full: 90, isCentered: true })),
  Text: row(inOneWidth(text(2)), inOneWidth(textCycle(2)), inOneWidth(textBest(2))),
  DotMatrixText: row(text(1), textCycle(1), textBest(1)),
  LumetLfx: endless(lumetEffect),
  'Frame-by-frame': row(frameByFrame, frameByFrameCycle, slidesBest),
  Graffiti: row(graffiti, graffitiCycle, (drawing) => graffitiCycle(drawing) - 1),
  'Pixel Art': row(pixelArt, pixelArtCycle),
  Image: row(images, imagesCycle, slidesBest),
  Video: row(clip, clipCycle),
  Gif: row(clip, clipCycle),
};
