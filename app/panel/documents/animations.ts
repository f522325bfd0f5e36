/*
 * Holds, for each animation by name, how its parameters are read from and written to files and
 * which values it starts with. The table is built from three groups, and the types are derived
 * from it, so an entry added there also widens the names and the union of animations. Readers test
 * a name with `isAnimationName` before they look it up, and `newAnimation` lays chosen parameters
 * over the first ones. The first values are shared by the animations made from them, so their
 * arrays and boards have to be replaced, not changed in place.
 */
import { newBoard } from './graffiti';
import * as params from './parameters';
import type { Stored } from './stored';

/**
 * Both members have the same type parameter, so what an animation starts with can always be
 * written by its own `stored`.
 */
interface AnimationSettings<Parameters> {
  readonly stored: Stored<Parameters>;
  /** Of an animation that somebody has just chosen. */
  readonly first: Parameters;
}

/**
 * `NoInfer` lets the type come from `stored` alone. Without it `first` would take part in the
 * inference, and a wrong field there could be reported less clearly or not at all.
 */
const settings = <Parameters>(stored: Stored<Parameters>, first: NoInfer<Parameters>) =>
  ({ stored, first }) satisfies AnimationSettings<Parameters>;

/**
 * The fades differ in nothing but their pattern, so a change here reaches every one of them.
 */
const fade = (pattern: params.FadeParams['pattern']) =>
  settings(params.fadeParams, {
    pattern,
    motionDirection: 'forward',
    colorScheme: 'rgb',
    zoom: 30,
    speed: 0.2,
  });

/**
 * Colors are 0xAARRGGBB: the defaults are opaque blue and opaque white. The speeds given here
 * count only for a newly chosen animation; a file without a speed gets the 0.1 of
 * `twoColorParams`, even for 'Water Drop', which starts at 0.5.
 */
const twoColors = (speed: number, primaryColor = 0xff0000ff, secondaryColor = 0xffffffff) =>
  settings(params.twoColorParams, { primaryColor, secondaryColor, speed });

/** In the order in which people choose from them. */
const creative = {
  'Expanding Object': settings(params.expandingObjectParams, {
    shape: 'outlinedSquare',
    count: 1,
    beginSize: 4,
    endSize: 16,
    color: 0xffff0000,
    useRandomColor: true,
    speed: 0.5,
  }),
  Fade: fade('flat'),
  'Scrolling Fade': fade('vertical'),
  'Diagonally Fade': fade('diagonalLeft'),
  'Symmetric Fade': fade('horizontalSymmetry'),
  'Circle Fade': fade('circle'),
  'Diamond Fade': fade('diamond'),
  'Hyper Fade': fade('hyper'),
  'Plasma Fade': fade('plasma'),
  'Fading Pixel': settings(params.fadingPixelParams, {
    magnitude: 5,
    color: 0xffff0000,
    useRandomColor: false,
    speed: 0.5,
  }),
  'Falling Object': settings(params.fallingObjectParams, {
    lineLength: 20,
    magnitude: 1,
    direction: 'bottom',
    color: 0xff0000ff,
    useRandomColor: false,
    randomColorInterval: 50,
    speed: 1,
  }),
  Fire: settings(params.fireParams, {
    stepWidth: 2,
    fraction: 2,
    changeSpeed: 35,
    intensity: 99,
    speed: 1,
  }),
  Fractal: settings(params.fractalParams, {
    randomDistortion: true,
    distortionIntensity: 30,
    speed: 1,
  }),
  Grid: settings(params.gridParams, {
    shape: 'outlinedOval',
    horizSpacing: 12,
    vertSpacing: 12,
    cellWidth: 6,
    cellHeight: 6,
    shapeStrokeWidth: 2,
    color: 0xffff0080,
    useRandomColor: true,
    rotatable: true,
    rotationAngle: 0,
    rotationSpeed: 4,
    zoomable: true,
    zoomSpeed: 3,
    minZoom: 80,
    maxZoom: 170,
    speed: 0.3,
  }),
  'Knight Rider': settings(params.knightRiderParams, {
    lineLength: 10,
    lineCount: 2,
    segmentLength: 1,
    color: 0xffff0000,
    speed: 1,
  }),
  'Meta Ball': settings(params.metaBallParams, {
    ballCount: 5,
    ballDiameter: 3,
    color: 0xffff00ff,
    useRandomColor: true,
    randomColorInterval: 20,
    speed: 0.1,
  }),
  '3D Object': settings(params.object3DParams, {
    shape: 'pyramide4',
    color: 0xff0000ff,
    size: 12,
    offsetX: -5,
    offsetY: 18,
    offsetZ: 4,
    rotationSpeed: 15,
    projectionAngleXz: 135,
    projectionAngleYz: 90,
    zoomX: 90,
    zoomY: 50,
    zoomZ: 90,
    speed: 0.25,
  }),
  Plasma: settings(params.plasmaParams, { stepWidth: 80, cellWidth: 4, cellHeight: 4, speed: 1 }),
  'Random Pixel': settings(params.randomPixelParams, {
    color: 0xff000096,
    randomRed: true,
    randomGreen: false,
    randomBlue: false,
    speed: 1,
  }),
  Wave: settings(params.waveParams, {
    direction: 'right',
    waveLength: 150,
    color: 0xff000000,
    changeRed: false,
    changeGreen: true,
    changeBlue: false,
    speed: 0.05,
  }),
  Ripple: twoColors(0.2),
  'Quarter Ripple': twoColors(0.2),
  'Smooth Noise': twoColors(0.2),
  'Spring Water': twoColors(0.25),
  Bloop: twoColors(0.2),
  Fireworks: twoColors(0.2, 0xffff0000, 0xff00ff00),
  'Water Drop': twoColors(0.5),
  Windmill: twoColors(0.25, 0xffff0000, 0xff00ff00),
  Wipe: twoColors(0.25, 0xff346bc6, 0xff00ff00),
  'Soft Wipe': twoColors(0.25, 0xffff0000, 0xff001aff),
  'Pac-Man': twoColors(0.1),
};

/**
 * Reading yields speed 0 whatever the file says, so 0 here keeps a new spectrum equal to one that
 * was saved and opened.
 */
const spectrum = settings(params.spectrumParams, { speed: 0, color: 0xff00ff00 });

/** They follow the sound. */
const music = { 'Spectrum Histogram': spectrum, 'Centered Spectrum Histogram': spectrum };

/**
 * Used for both text animations. The undefined settings stand in files as null, not as absent
 * keys.
 */
const text = settings(params.textParams, {
  text: 'Hello',
  fontSize: 12,
  fontFamily: undefined,
  position: 0,
  color: 0xffffffff,
  gradientId: undefined,
  backgroundColor: undefined,
  bold: false,
  italic: false,
  speed: 0.5,
  direction: 'left',
  backAndForth: false,
});

/**
 * 'Video' and 'Gif' start from this same object, with no frames and therefore no size.
 */
const clip = settings(params.clipParams, { frames: [], width: 0, height: 0, speed: 0.5 });

/** They have editors of their own. */
const edited = {
  Text: text,
  LumetLfx: settings(params.lumetEffectParams, {
    speed: 0.5,
    lfxModeType: 'regular',
    lfxModeId: 1,
    staticColor: 0xffff0000,
    primaryColor: 0xfff00000,
    secondaryColor: 0xf00ff000,
    gradient: [],
    useDefaultGradient: false,
    direction: 'forward',
  }),
  DotMatrixText: text,
  'Frame-by-frame': settings(params.frameSequenceParams, {
    frames: [],
    width: undefined,
    height: undefined,
    speed: 0.5,
    animation: 'none',
    duration: undefined,
    interval: false,
  }),
  Graffiti: settings(params.graffitiBoardParams, { board: newBoard(16, 16), speed: 0.5 }),
  'Pixel Art': settings(params.pixelArtParams, { boards: [], speed: 0.5 }),
  Image: settings(params.imageSlideParams, {
    frames: [],
    width: 0,
    height: 0,
    animation: 'slideLeft',
    duration: 3,
    interval: false,
    speed: 0.25,
  }),
  Video: clip,
  Gif: clip,
};

/**
 * The keys are also the names in files, apart from 'Pixel Art', which is written as 'Graffiti'.
 * Renaming a key makes layers saved under the old name unknown. In a spread the later group wins,
 * so a name must not occur in two groups.
 */
export const animationSettings = { ...creative, ...music, ...edited };

type Settings = typeof animationSettings;
export type AnimationName = keyof Settings;

/**
 * Draws nothing. It also stands for a layer that this version of the app doesn't know, and then has
 * the text of that layer, which goes back into the file as it came.
 */
export interface EmptyAnimation {
  /**
   * Not a key of `animationSettings`, so code has to deal with 'Empty' before it looks up a name
   * there.
   */
  readonly name: 'Empty';
  /**
   * `speed` is here because all other animations have one too: it can be read from any `Animation`
   * without asking for its name. `unknownLayer` is the text of the whole layer, with its blend
   * mode and filter.
   */
  readonly parameters: { readonly speed: number; readonly unknownLayer?: string };
}

/**
 * Mapping over the names and then indexing gives one pair for each name. For 'Fire' | 'Wave' that
 * is a union of two pairs, so checking `name` also narrows `parameters`.
 */
export type AnimationOf<Name extends AnimationName> = {
  [Each in Name]: { readonly name: Each; readonly parameters: Settings[Each]['first'] };
}[Name];

export type Animation = AnimationOf<AnimationName> | EmptyAnimation;

export const emptyAnimation: EmptyAnimation = { name: 'Empty', parameters: { speed: 0 } };

/**
 * `Object.keys` keeps the order of the literal, since none of the names is an integer: 'Expanding
 * Object' comes first and 'Pac-Man' last. The cast is needed because it returns plain strings.
 */
export const creativeNames = Object.keys(creative) as (keyof typeof creative)[];
export const musicNames = Object.keys(music) as (keyof typeof music)[];

/**
 * `Object.hasOwn` keeps inherited names out: with `in`, a file that names 'constructor' would
 * pass. Case counts, so 'fire' is no animation name, and neither is 'Empty'.
 */
export const isAnimationName = (name: unknown): name is AnimationName =>
  typeof name === 'string' && Object.hasOwn(animationSettings, name);

/** With the settings that it has when somebody chooses it, or others. */
export function newAnimation<Name extends AnimationName>(
  name: Name,
  parameters: Partial<Settings[Name]['first']> = {},
): AnimationOf<Name> {
  // The later spread wins, so `{ backAndForth: true }` for 'Text' keeps 'Hello' and the rest. A
  // key that is present but undefined replaces the first value as well. The cast is there because
  // the compiler can't match the object with a type that depends on `Name`.
  return {
    name,
    parameters: { ...animationSettings[name].first, ...parameters },
  } as AnimationOf<Name>;
}
