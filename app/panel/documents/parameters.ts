/*
 * Describes, setting by setting, how the parameters of each animation stand in files, and derives
 * their types from that. `fields` joins the readers and writers of single settings into one for
 * the whole object; its keys become snake case, `beginSize` being `begin_size`, unless a second
 * argument names them otherwise. Settings are written in the order in which they are declared, so
 * moving a line changes the files. A setting wrapped in `or` may be missing from a file, and
 * `perhaps` allows for none; a missing plain `number` makes reading fail.
 */
import type { ColorStop } from '../../base/color';
import { map } from '../../base/json';
import { LfxDirection, LfxMode } from '../../device/enumerations';
import {
  ExpandingShape,
  FadeColorScheme,
  FadePattern,
  FallDirection,
  GridShape,
  MotionDirection,
  ObjectShape3D,
  SlideTransition,
  TextScrollDirection,
  WaveDirection,
} from './enumerations';
import { type GraffitiBoard, graffitiBoard } from './graffiti';
import {
  bool,
  codeOf,
  codeOr,
  color,
  fields,
  list,
  nameOf,
  nameOr,
  number,
  or,
  packedPixels,
  perhaps,
  pixels,
  real,
  type Stored,
  type ValueOf,
  within,
  words,
} from './stored';

/**
 * `number` writes 1 as 1, but `real` writes it as 1.0, which apps that tell decimals from integers
 * rely on. A speed therefore has to be `real`.
 */
export const expandingObjectParams = fields({
  shape: codeOf(ExpandingShape),
  count: number,
  beginSize: number,
  endSize: number,
  color,
  useRandomColor: bool,
  speed: or(0.5, real),
});
/**
 * Derived, so that a setting is added in one place only; the first values in the table of
 * animations then have to name it too.
 */
export type ExpandingObjectParams = ValueOf<typeof expandingObjectParams>;

export const fadeParams = fields({
  pattern: codeOf(FadePattern),
  motionDirection: codeOf(MotionDirection),
  colorScheme: codeOf(FadeColorScheme),
  zoom: number,
  speed: or(0.2, real),
});
export type FadeParams = ValueOf<typeof fadeParams>;

/**
 * `within` moves a value to the nearest limit and doesn't refuse it: a magnitude of 80 opens as
 * 50.
 */
export const fadingPixelParams = fields({
  magnitude: within(1, 50),
  color,
  useRandomColor: bool,
  speed: or(0.5, real),
});
export type FadingPixelParams = ValueOf<typeof fadingPixelParams>;

export const fallingObjectParams = fields({
  lineLength: within(1, 50),
  magnitude: within(1, 100),
  direction: codeOf(FallDirection),
  color,
  useRandomColor: bool,
  randomColorInterval: within(1, 60),
  speed: or(1, real),
});
export type FallingObjectParams = ValueOf<typeof fallingObjectParams>;

export const fireParams = fields({
  stepWidth: number,
  fraction: number,
  changeSpeed: number,
  intensity: number,
  speed: or(1, real),
});
export type FireParams = ValueOf<typeof fireParams>;

export const fractalParams = fields({
  randomDistortion: bool,
  distortionIntensity: number,
  speed: or(1, real),
});
export type FractalParams = ValueOf<typeof fractalParams>;

/**
 * The shape is stored by name here, whereas 'Expanding Object' and '3D Object' store theirs as a
 * number.
 */
export const gridParams = fields({
  shape: nameOf(GridShape),
  horizSpacing: number,
  vertSpacing: number,
  cellWidth: number,
  cellHeight: number,
  shapeStrokeWidth: number,
  color,
  useRandomColor: bool,
  rotatable: bool,
  rotationAngle: number,
  rotationSpeed: number,
  zoomable: bool,
  zoomSpeed: number,
  minZoom: number,
  maxZoom: number,
  speed: or(0.3, real),
});
export type GridParams = ValueOf<typeof gridParams>;

export const knightRiderParams = fields({
  lineLength: number,
  lineCount: number,
  segmentLength: number,
  color,
  speed: or(1, real),
});
export type KnightRiderParams = ValueOf<typeof knightRiderParams>;

export const metaBallParams = fields({
  ballCount: number,
  ballDiameter: number,
  color,
  useRandomColor: bool,
  randomColorInterval: number,
  speed: or(0.1, real),
});
export type MetaBallParams = ValueOf<typeof metaBallParams>;

export const object3DParams = fields({
  shape: codeOf(ObjectShape3D),
  color,
  size: number,
  offsetX: number,
  offsetY: number,
  offsetZ: number,
  rotationSpeed: number,
  projectionAngleXz: number,
  projectionAngleYz: number,
  zoomX: number,
  zoomY: number,
  zoomZ: number,
  speed: or(0.25, real),
});
export type Object3DParams = ValueOf<typeof object3DParams>;

export const plasmaParams = fields({
  stepWidth: number,
  cellWidth: number,
  cellHeight: number,
  speed: or(1, real),
});
export type PlasmaParams = ValueOf<typeof plasmaParams>;

export const randomPixelParams = fields({
  color,
  randomRed: bool,
  randomGreen: bool,
  randomBlue: bool,
  speed: or(1, real),
});
export type RandomPixelParams = ValueOf<typeof randomPixelParams>;

export const waveParams = fields({
  direction: codeOf(WaveDirection),
  waveLength: number,
  color,
  changeRed: bool,
  changeGreen: bool,
  changeBlue: bool,
  speed: or(0.05, real),
});
export type WaveParams = ValueOf<typeof waveParams>;

/**
 * Used by many animations that start with speeds of their own, so this fallback of 0.1 may differ
 * from the speed of a newly chosen one.
 */
export const twoColorParams = fields({
  primaryColor: color,
  secondaryColor: color,
  speed: or(0.1, real),
});
export type TwoColorParams = ValueOf<typeof twoColorParams>;

/** The sound moves these, whatever speed a file has. */
export const spectrumParams = fields({ speed: { read: () => 0, write: real.write }, color });
export type SpectrumParams = ValueOf<typeof spectrumParams>;

/**
 * A font, gradient or background that isn't set is undefined in code and null in files. The
 * direction is stored by name, and one that isn't known becomes 'left'.
 */
export const textParams = fields({
  text: words,
  fontSize: number,
  fontFamily: perhaps(words),
  position: real,
  color,
  /** Of a built-in gradient. */
  gradientId: perhaps(number),
  backgroundColor: perhaps(color),
  bold: bool,
  italic: bool,
  speed: or(0.5, real),
  direction: nameOr('left', TextScrollDirection),
  backAndForth: or(false, bool),
});
export type TextParams = ValueOf<typeof textParams>;

/**
 * For colors that files may hold without their alpha; writing leaves them as they are.
 */
const opaque: Stored<number> = {
  // `|` gives a signed number, and `>>> 0` makes it unsigned again: 0x00ff0000 turns into -65536
  // and then into 4294901760, which is 0xffff0000. Without it the color would equal none of the
  // constants.
  read: (json) => (color.read(json) | 0xff000000) >>> 0,
  write: color.write,
};

/**
 * An empty entry is still a valid stop: red at position 0.
 */
const gradientEntry: Stored<ColorStop> = fields(
  { position: or(0, number), color: or(0xffff0000, opaque) },
  { position: 'pos' },
);

/**
 * Unknown codes of the mode and the direction fall back, but a missing color or `lfxModeId` still
 * makes reading fail.
 */
const lumetEffect = fields({
  speed: or(0.5, real),
  lfxModeType: codeOr('solidColor', LfxMode),
  lfxModeId: number,
  staticColor: color,
  primaryColor: color,
  secondaryColor: color,
  gradient: list(gradientEntry),
  useDefaultGradient: bool,
  direction: codeOr('backward', LfxDirection),
});

/** One of the controller's own effects. Older files have no color of their own for a still light. */
export const lumetEffectParams: typeof lumetEffect = {
  // Works on the raw JSON, before the names are turned into those of the code, hence
  // `static_color`.
  read: (json) => {
    const source = map(json);
    // The spread comes first so that the line after it can replace the color. `??` also steps in
    // for null; with a primary color of 5 and no still one, both become 5. If both are missing,
    // `color` has nothing to read.
    return lumetEffect.read({
      ...source,
      static_color: source.static_color ?? source.primary_color,
    });
  },
  write: lumetEffect.write,
};
export type LumetEffectParams = ValueOf<typeof lumetEffectParams>;

/**
 * In `animation` the outer `or` is for a missing key and the inner `codeOr` for a number that
 * isn't in the table. Unlike in the other picture settings, `frames` has to be there, and the size
 * may be undefined.
 */
export const frameSequenceParams = fields({
  /** Each row by row. */
  frames: list(pixels),
  width: perhaps(number),
  height: perhaps(number),
  speed: or(0.5, real),
  animation: or('none', codeOr('none', SlideTransition)),
  /** How long each frame stays, in seconds. */
  duration: perhaps(number),
  /** Whether a frame leaves before the next one comes. */
  interval: or(false, bool),
});
export type FrameSequenceParams = ValueOf<typeof frameSequenceParams>;

export const graffitiBoardParams = fields(
  { board: graffitiBoard, speed: or(0.5, real) },
  // Spelled like this in all files.
  { board: 'graffitiBoradValue' },
);
export type GraffitiBoardParams = ValueOf<typeof graffitiBoardParams>;

/**
 * The type argument is needed because an empty array alone doesn't tell what it holds. Missing
 * boards give an empty list, which is how a 'Graffiti' layer without any drawing opens.
 */
export const pixelArtParams = fields({
  boards: or<readonly GraffitiBoard[]>([], list(graffitiBoard)),
  speed: or(0.5, real),
});
export type PixelArtParams = ValueOf<typeof pixelArtParams>;

/** In the size of the panel that they were chosen for. Older files have none. */
const pictures = {
  /** Each row by row. */
  frames: or<readonly Uint32Array[]>([], list(packedPixels)),
  width: or(0, number),
  height: or(0, number),
};

/**
 * The two fallbacks differ: a file without a transition slides to the left, but one with an
 * unknown number gets none.
 */
export const imageSlideParams = fields({
  ...pictures,
  animation: or('slideLeft', codeOr('none', SlideTransition)),
  /** How long each picture stays, in seconds. */
  duration: or(3, number),
  /** Whether a picture leaves before the next one comes. */
  interval: or(false, bool),
  speed: or(0.25, real),
});
export type ImageSlideParams = ValueOf<typeof imageSlideParams>;

/**
 * Shares the frames and their size with the image slides, so a change to `pictures` alters the
 * files of both.
 */
export const clipParams = fields({ ...pictures, speed: or(0.5, real) });
export type ClipParams = ValueOf<typeof clipParams>;
