import { type Argb, BLACK } from '../../base/color';
import { integer, type JsonReader, listOf, map, record } from '../../base/json';
import { logWarn } from '../../base/log';

/** The three colors of an effect that has several. */
export interface SolidColorSet {
  fx: Argb;
  fx2: Argb;
  bg: Argb;
}

export interface GradientStop {
  /** Along the strip, from 0 to 255. */
  pos: number;
  color: Argb;
}

export interface GradientPreset {
  colors: readonly GradientStop[];
}

/** A white in 16 bits: the high byte says how cool it is, the low byte how warm; both make 255. */
export type CctValue = number;

/** The colors that the user has at hand for effects, the same for every controller. */
export interface SceneColorPresets {
  solid: readonly SolidColorSet[];
  gradient: readonly GradientPreset[];
  /** For effects of one color that stand still, and for those that move. */
  monoSolid: readonly Argb[];
  monoDynamic: readonly Argb[];
  /** For whites that stand still, and for those that move. */
  cct: readonly CctValue[];
  dynamicCct: readonly CctValue[];
}

const GREATEST_SHARE = 0xff;

function cctOfCoolShare(share: number): CctValue {
  return (share << 8) | (GREATEST_SHARE - share);
}

/** From 0 (warm) to 1 (cool). */
export function cctValueAt(position: number): CctValue {
  return cctOfCoolShare(Math.round(position * GREATEST_SHARE));
}

const RED = 0xffff0000;
const YELLOW = 0xffffff00;
const GREEN = 0xff00ff00;
const CYAN = 0xff00ffff;
const BLUE = 0xff0000ff;
const MAGENTA = 0xffff00ff;

/** Between two stops of a gradient that has four of them. */
const STOP_DISTANCE = 85;

export function gradientOf(...colors: Argb[]): GradientPreset {
  return { colors: colors.map((color, index) => ({ pos: index * STOP_DISTANCE, color })) };
}

const singleColors = [RED, GREEN, BLUE, YELLOW];
const whites = [0xff00, 0xbe41, 0x41be, 0x00ff];

const defaults: SceneColorPresets = {
  solid: [
    { fx: RED, fx2: GREEN, bg: BLUE },
    { fx: 0xffffb150, fx2: 0xfff6d5ff, bg: 0xffae3bff },
    { fx: 0xff90ff50, fx2: 0xffff50cd, bg: 0xffff7950 },
    { fx: 0xff9a5fff, fx2: 0xff50ffc7, bg: 0xffd4ff3b },
  ],
  gradient: [
    gradientOf(RED, YELLOW, GREEN, CYAN),
    gradientOf(CYAN, BLUE, MAGENTA, RED),
    gradientOf(YELLOW, GREEN, CYAN, BLUE),
    gradientOf(MAGENTA, RED, YELLOW, GREEN),
  ],
  monoSolid: singleColors,
  monoDynamic: singleColors,
  cct: whites,
  dynamicCct: whites,
};

const readColor: JsonReader<Argb> = (json) => integer(json) >>> 0;
const readOpaqueColor: JsonReader<Argb> = (json) => (readColor(json) | BLACK) >>> 0;
const readCct: JsonReader<CctValue> = (json) => cctOfCoolShare((integer(json) >>> 8) & 0xff);

export const readStop: JsonReader<GradientStop> = record<GradientStop>({
  pos: (json) => integer(json ?? 0),
  color: (json) => readOpaqueColor(json ?? RED),
});

export const readColorSet = record<SolidColorSet>({ fx: readColor, fx2: readColor, bg: readColor });

const readers: { readonly [List in keyof SceneColorPresets]: JsonReader<SceneColorPresets[List]> } =
  {
    solid: listOf(readColorSet),
    gradient: listOf(record<GradientPreset>({ colors: listOf(readStop) })),
    monoSolid: listOf(readOpaqueColor),
    monoDynamic: listOf(readOpaqueColor),
    cct: listOf(readCct),
    dynamicCct: listOf(readCct),
  };

/** A list that is missing or broken has its default; the others keep what the user made of them. */
export function readSceneColorPresets(stored: string): SceneColorPresets {
  const lists = attempt('presets', () => map(JSON.parse(stored))) ?? {};
  const read = <List extends keyof SceneColorPresets>(name: List): SceneColorPresets[List] =>
    attempt(name, () => {
      const list = lists[name] ?? undefined;
      return list === undefined ? undefined : readers[name](list);
    }) ?? defaults[name];
  return {
    solid: read('solid'),
    gradient: read('gradient'),
    monoSolid: read('monoSolid'),
    monoDynamic: read('monoDynamic'),
    cct: read('cct'),
    dynamicCct: read('dynamicCct'),
  };
}

function attempt<Value>(what: string, read: () => Value): Value | undefined {
  try {
    return read();
  } catch (error) {
    logWarn('SceneColorPresets', `${what} replaced by the default: ${error}`);
    return undefined;
  }
}
