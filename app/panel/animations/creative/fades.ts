/*
 * Runs a palette of colors over the panel in a fixed pattern. `placesOf` works out once where in
 * the palette each pixel begins; each frame then adds the same distance to all these places and
 * looks up the colors. A picture thus depends on its frame number alone, so frames may be left
 * out, and after `cycle` frames all begins anew. The named fades share this code and differ only
 * in the pattern they start with.
 */
import { enumeration } from '../../../base/enumeration';
import { wrap } from '../../../base/interpolation';
import type { LedSize } from '../../../base/leds';
import { rgb } from '../colors';
import { type Begin, type Kind, kind } from '../Kind';
import { codeOf, fields, number, or, real, type ValueOf } from '../stored';

const FadePattern = enumeration('FadePattern', {
  flat: 0,
  vertical: 1,
  horizontal: 2,
  diagonalLeft: 3,
  diagonalRight: 4,
  horizontalSymmetry: 5,
  verticalSymmetry: 6,
  circle: 7,
  hyper: 8,
  diamond: 9,
  plasma: 10,
});

const MotionDirection = enumeration('MotionDirection', { forward: 0, backward: 1 });

const FadeColorScheme = enumeration('FadeColorScheme', {
  red: 0,
  green: 1,
  blue: 2,
  rgb: 3,
  white: 4,
  half: 5,
});

const stored = fields({
  pattern: codeOf(FadePattern),
  motionDirection: codeOf(MotionDirection),
  colorScheme: codeOf(FadeColorScheme),
  zoom: number,
  speed: or(0.2, real),
});
export type FadeParams = ValueOf<typeof stored>;

const paletteOf = (length: number, color: (at: number) => number) =>
  Uint32Array.from({ length }, (_, at) => color(at));

/** Up over the first half, down over the second. */
const level = (at: number) => Math.abs((at % 256) - (at >> 8) * 255);

/** Around the color wheel in six ramps, starting at red. */
export function wheelColor(at: number): number {
  // The low 8 bits are the place in a ramp, the rest is its number: 300 is 44 into ramp 1, which
  // gives (211, 255, 0). The last ramp ends at pure red, where the first begins, so the palette
  // repeats without a jump.
  const up = at & 255;
  const down = 255 - up;
  switch (at >> 8) {
    case 0:
      return rgb(255, up, 0);
    case 1:
      return rgb(down, 255, 0);
    case 2:
      return rgb(0, 255, up);
    case 3:
      return rgb(0, down, 255);
    case 4:
      return rgb(up, 0, 255);
    default:
      return rgb(255, 0, down);
  }
}

/** From color to color through darkness, at half the brightness. */
function halfColor(at: number): number {
  // Ramps have 128 steps here, and the doubled channel gets up to 254. They meet in darkness at
  // 127 and 128, for example, and in the same color at 255 and 256.
  const up = at & 127;
  const down = 127 - up;
  switch (at >> 7) {
    case 0:
      return rgb(2 * down, 0, down);
    case 1:
      return rgb(up, 2 * up, 0);
    case 2:
      return rgb(down, 2 * down, 0);
    case 3:
      return rgb(0, up, 2 * up);
    case 4:
      return rgb(0, down, 2 * down);
    default:
      return rgb(2 * up, 0, up);
  }
}

/**
 * Functions, so that only the chosen palette is made. The lengths must fit the color functions:
 * two ramps of 256, six of 256 or six of 128.
 */
const palettes = {
  red: () => paletteOf(512, (at) => rgb(level(at), 0, 0)),
  green: () => paletteOf(512, (at) => rgb(0, level(at), 0)),
  blue: () => paletteOf(512, (at) => rgb(0, 0, level(at))),
  white: () => paletteOf(512, (at) => rgb(level(at), level(at), level(at))),
  rgb: () => paletteOf(1536, wheelColor),
  half: () => paletteOf(768, halfColor),
};

/** Where in the palette a pixel begins; `length` is that of the palette. */
type Pattern = (x: number, y: number, zoom: number, size: LedSize, length: number) => number;

/**
 * With a width of 16, column 8 is the middle: column 0 is 8 away, column 15 only 7.
 */
const fromMiddle = (at: number, length: number) => Math.abs(at - (length >> 1));

const patterns = {
  flat: () => 0,
  vertical: (_, y, zoom) => y * zoom,
  horizontal: (x, _, zoom) => x * zoom,
  diagonalLeft: (x, y, zoom) => (x + y) * zoom,
  diagonalRight: (x, y, zoom, { height }) => (x + height - y) * zoom,
  horizontalSymmetry: (x, _, zoom, { width }) => fromMiddle(x, width) * zoom,
  verticalSymmetry: (_, y, zoom, { height }) => fromMiddle(y, height) * zoom,
  circle: (x, y, zoom, { width, height }) =>
    Math.trunc(((fromMiddle(x, width) ** 2 + fromMiddle(y, height) ** 2) * zoom) / 10),
  hyper: (x, y, zoom, { width, height }) =>
    Math.trunc((fromMiddle(x, width) * fromMiddle(y, height) * zoom) / 10),
  diamond: (x, y, zoom, { width, height }) => (fromMiddle(x, width) + fromMiddle(y, height)) * zoom,
  // The sines plus 2 lie between 0 and 4, so the result lies between 0 and `length`. A larger zoom
  // stretches this pattern, since it divides.
  plasma: (x, y, zoom, _, length) =>
    Math.trunc(((Math.sin(x / zoom) + Math.sin(y / zoom) + 2) * length) / 4),
} satisfies Readonly<Record<string, Pattern>>;

/** How far a fade runs through its palette with each frame. */
const stepOf = (speed: number) => Math.trunc(60 * speed);

const begin: Begin<FadeParams> = (parameters, size) => {
  const { motionDirection, colorScheme, speed } = parameters;
  const palette = palettes[colorScheme]();
  const { length } = palette;
  const places = placesOf(parameters, size, length);
  const step = motionDirection === 'forward' ? stepOf(speed) : -stepOf(speed);
  return (pixels, frame) => {
    // This also brings a backward run into the palette: -12 of 1536 becomes 1524.
    const run = wrap(step * (frame + 1), length);
    for (let at = 0; at < places.length; at += 1) {
      const place = (places[at] as number) + run;
      // Both parts are below `length`, so taking it off once is enough: 1000 + 1000 of 1536 gives
      // 464.
      pixels[at] = palette[place < length ? place : place - length] as number;
    }
  };
};

function placesOf({ pattern, zoom }: FadeParams, size: LedSize, length: number): Int32Array {
  const place: Pattern = patterns[pattern];
  const { width, height } = size;
  return Int32Array.from({ length: width * height }, (_, at) => {
    // Zoom is at least 1 here because plasma divides by it.
    const from = place(at % width, Math.floor(at / width), Math.max(1, zoom), size, length);
    return from % length;
  });
}

/** Frames until a fade has gone through all its colors. One that stands still has a single frame. */
function cycle({ colorScheme, speed }: FadeParams): number {
  const step = Math.abs(stepOf(speed));
  // At a speed of 0.2, the step is 12, so 1536 colors take 128 frames. Speeds below 1/60 give a
  // step of 0, which can't divide.
  return step === 0 ? 1 : palettes[colorScheme]().length / step;
}

export const fade = (pattern: FadeParams['pattern']): Kind<FadeParams> =>
  kind({
    stored,
    first: { pattern, motionDirection: 'forward', colorScheme: 'rgb', zoom: 30, speed: 0.2 },
    begin,
    cycle,
  });
