import { BLUE, CYAN, GREEN, MAGENTA, RED, WHITE, YELLOW } from '../../../base/color';
import { dim, type Ink, type StripPalette, stripPalette } from './stripPalette';
import { type StripShader, type StripStage, stripShaders } from './stripShaders';

const colorWords: Readonly<Record<string, number>> = {
  Red: RED,
  Green: GREEN,
  Blue: BLUE,
  Yellow: YELLOW,
  Cyan: CYAN,
  Purple: MAGENTA,
  White: WHITE,
};
const rainbow = stripPalette([RED, YELLOW, GREEN, CYAN, BLUE, MAGENTA]);
const sevenColors = stripPalette([RED, GREEN, BLUE, YELLOW, CYAN, MAGENTA, WHITE]);

/** Effects whose colors and movement have a name of their own. */
const themes: Readonly<Record<string, { colors: number[]; shader: string }>> = {
  'Love&Peace': { colors: [0xffff2d6f, MAGENTA, 0xffff7ab0], shader: 'Energy' },
  Christmas: { colors: [RED, GREEN, WHITE], shader: 'Rhythm Stars' },
  HeatBeat: { colors: [RED], shader: 'Pulse' },
  Party: { colors: [RED, YELLOW, GREEN, CYAN, BLUE, MAGENTA], shader: 'Music Jump' },
};

/** An effect as plain data: what it looks like is read from its name. */
export interface EffectLook {
  name: string;
  colors: OwnColors;
  isMusic: boolean;
}

export interface StripEffect {
  shader: StripShader;
  palette: StripPalette;
}

/** Colors that an effect takes from the light's settings instead of its name. */
export interface OwnColors {
  /** For "Single Color ..." effects. */
  color: number;
  /** What the white channels give together. */
  white: number;
  /** For effects that name no color, such as the user's own ones. */
  chosen?: readonly number[];
}

/** Words that stand for several colors, or for one that is chosen elsewhere. */
const colorSets = {
  rainbow: ['Rainbow', 'Full Color', 'Gradient'],
  sevenColors: ['Seven Color'],
  white: ['White Color', 'Pure White'],
  own: ['Single Color', 'One Color', 'Monochrome', 'Adjustable Color'],
} as const;
const colorSet = new RegExp(`^(${Object.values(colorSets).flat().join('|')}) (.+)$`);

/**
 * What remains of an effect's name when its colors are taken away. An effect that follows music may have the same
 * name as one that doesn't.
 */
export function movementOf(name: string, isMusic = false): string {
  const movement =
    themes[name]?.shader ??
    colorSet.exec(name)?.[2] ??
    name
      .split(' ')
      .filter((word) => !(word in colorWords))
      .join(' ');
  const forMusic = isMusic
    ? [`Music ${movement}`, `Rhythm ${movement}`].find((each) => each in stripShaders)
    : undefined;
  return forMusic ?? movement;
}

/**
 * How a built-in effect looks, read from its name: the color words give the palette, the rest
 * the movement. So a name in the lists of a controller family is all that a preview needs.
 */
export function stripEffect({ name, colors, isMusic }: EffectLook): StripEffect {
  const shader = stripShaders[movementOf(name, isMusic)] ?? (stripShaders.Rainbow as StripShader);
  return { shader, palette: paletteOf(name, colors) };
}

function paletteOf(name: string, own: OwnColors): StripPalette {
  const theme = themes[name];
  if (theme) return stripPalette(theme.colors);
  const set = colorSet.exec(name)?.[1];
  if (set) return namedPalette(set, own);
  const named = name.split(' ').flatMap((word) => colorWords[word] ?? []);
  const colors = named.length > 0 ? named : own.chosen;
  return colors && colors.length > 0 ? stripPalette(colors) : rainbow;
}

function namedPalette(words: string, own: OwnColors): StripPalette {
  const isOneOf = (set: readonly string[]) => set.includes(words);
  if (isOneOf(colorSets.sevenColors)) return sevenColors;
  if (isOneOf(colorSets.white)) return stripPalette([own.white]);
  if (isOneOf(colorSets.own)) return stripPalette([own.color]);
  return rainbow;
}

export interface StripMoment {
  step: number;
  spectrum: readonly number[];
  /** 0 to 1. */
  brightness: number;
  reversed?: boolean;
  /** Pixels of one run of the effect; it repeats behind them. */
  runLength?: number;
}

/** Draws one frame into `pixels`, four bytes (RGBA) a pixel. */
export function drawStrip(
  { shader, palette }: StripEffect,
  moment: StripMoment,
  pixels: Uint8ClampedArray,
): void {
  const count = pixels.length >> 2;
  const length = Math.max(1, Math.min(count, moment.runLength ?? count));
  const stage: StripStage = { length, step: moment.step, palette, spectrum: moment.spectrum };
  const ink: Ink = { r: 0, g: 0, b: 0 };
  for (let pixel = 0; pixel < count; pixel++) {
    const place = pixel % length;
    shader(moment.reversed ? length - 1 - place : place, stage, ink);
    dim(ink, moment.brightness);
    const at = pixel << 2;
    pixels[at] = ink.r;
    pixels[at + 1] = ink.g;
    pixels[at + 2] = ink.b;
    pixels[at + 3] = 255;
  }
}
