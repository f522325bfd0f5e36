/*
 * Brings all kinds of animations together in one table, under the names by which the app knows
 * them. The types are derived from that table: a name leads to the settings in its kind's `first`,
 * so a new entry extends the names, the union of animations and the check for names at once. A
 * value that may not be a name goes through `isAnimationName` before it indexes the table, and
 * `newAnimation` pairs a name with its settings.
 */
import { expandingObject } from './creative/expandingObject';
import { fade } from './creative/fades';
import { fadingPixel } from './creative/fadingPixel';
import { fallingObject } from './creative/fallingObject';
import { fire } from './creative/fire';
import { fractal } from './creative/fractal';
import { grid } from './creative/grid';
import { knightRider } from './creative/knightRider';
import { metaBall } from './creative/metaBall';
import { object3D } from './creative/object3D';
import { plasma } from './creative/plasma';
import { randomPixel } from './creative/randomPixel';
import { spectrumBars } from './creative/spectrumBars';
import { twoColors } from './creative/twoColors';
import { wave } from './creative/wave';
import { clip } from './edited/clip';
import { graffiti } from './edited/graffiti';
import { pixelArt } from './edited/pixelArt';
import { frameByFrame, images } from './edited/slides';
import { lumetEffect } from './matrix/lumetEffect';
import { dotMatrixText, text } from './text/text';

/** In the order in which people choose from them. */
const creative = {
  'Expanding Object': expandingObject,
  Fade: fade('flat'),
  'Scrolling Fade': fade('vertical'),
  'Diagonally Fade': fade('diagonalLeft'),
  'Symmetric Fade': fade('horizontalSymmetry'),
  'Circle Fade': fade('circle'),
  'Diamond Fade': fade('diamond'),
  'Hyper Fade': fade('hyper'),
  'Plasma Fade': fade('plasma'),
  'Fading Pixel': fadingPixel,
  'Falling Object': fallingObject,
  Fire: fire,
  Fractal: fractal,
  Grid: grid,
  'Knight Rider': knightRider,
  'Meta Ball': metaBall,
  '3D Object': object3D,
  Plasma: plasma,
  'Random Pixel': randomPixel,
  Wave: wave,
  Ripple: twoColors('Ripple', 0.2),
  'Quarter Ripple': twoColors('Quarter Ripple', 0.2),
  'Smooth Noise': twoColors('Smooth Noise', 0.2),
  'Spring Water': twoColors('Spring Water', 0.25),
  Bloop: twoColors('Bloop', 0.2),
  Fireworks: twoColors('Fireworks', 0.2, 0xffff0000, 0xff00ff00),
  'Water Drop': twoColors('Water Drop', 0.5),
  Windmill: twoColors('Windmill', 0.25, 0xffff0000, 0xff00ff00),
  Wipe: twoColors('Wipe', 0.25, 0xff346bc6, 0xff00ff00),
  'Soft Wipe': twoColors('Soft Wipe', 0.25, 0xffff0000, 0xff001aff),
  'Pac-Man': twoColors('Pac-Man', 0.1),
};

/** Animations that follow the sound. */
const music = {
  'Spectrum Histogram': spectrumBars({ full: 96, isCentered: false }),
  'Centered Spectrum Histogram': spectrumBars({ full: 90, isCentered: true }),
};

/** Animations that have editors of their own. */
const edited = {
  Text: text,
  LumetLfx: lumetEffect,
  DotMatrixText: dotMatrixText,
  'Frame-by-frame': frameByFrame,
  Graffiti: graffiti,
  'Pixel Art': pixelArt,
  Image: images,
  Video: clip,
  Gif: clip,
};

/**
 * The groups share no name. If they did, the last one spread here would win, and the other kind
 * could no longer be reached.
 */
export const kinds = { ...creative, ...music, ...edited };

type Kinds = typeof kinds;
export type AnimationName = keyof Kinds;

/**
 * Draws nothing. It also stands for a layer that this version of the app doesn't know, and then has
 * the text of that layer, which goes back into the file as it came.
 */
export interface EmptyAnimation {
  readonly name: 'Empty';
  readonly parameters: { readonly speed: number; readonly unknownLayer?: string };
}

/**
 * Builds one pair for each name and then unites them, so that checking `name` also narrows
 * `parameters`. A single object type with a union of names would let the settings of Fire stand
 * beside the name Wave.
 */
export type AnimationOf<Name extends AnimationName> = {
  [Each in Name]: { readonly name: Each; readonly parameters: Kinds[Each]['first'] };
}[Name];

export type Animation = AnimationOf<AnimationName> | EmptyAnimation;

export const emptyAnimation: EmptyAnimation = { name: 'Empty', parameters: { speed: 0 } };

/**
 * `Object.keys` keeps the order in which the group is written, so moving an entry there moves it
 * here too.
 */
export const creativeNames = Object.keys(creative) as (keyof typeof creative)[];
export const musicNames = Object.keys(music) as (keyof typeof music)[];

/**
 * `Object.hasOwn` keeps out what every object inherits, such as 'toString'. 'Empty' isn't in the
 * table either and has to be handled apart.
 */
export const isAnimationName = (name: unknown): name is AnimationName =>
  typeof name === 'string' && Object.hasOwn(kinds, name);

/** With the settings that it has when somebody chooses it, or others. */
export function newAnimation<Name extends AnimationName>(
  name: Name,
  parameters: Partial<Kinds[Name]['first']> = {},
): AnimationOf<Name> {
  // What is handed over wins over `first`, even a key that is set to undefined. The copy is
  // shallow: nested values are still those of `first` and mustn't be changed in place.
  return {
    name,
    parameters: { ...kinds[name].first, ...parameters },
  } as AnimationOf<Name>;
}
