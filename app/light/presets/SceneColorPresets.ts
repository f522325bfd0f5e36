import { type Argb, BLACK, BLUE, CYAN, GREEN, MAGENTA, RED, YELLOW } from '../../base/color';
import { integer, type JsonReader, listOf, map, optional, record } from '../../base/json';
import { logWarn } from '../../base/log';
import type { GradientStop } from '../../device/records/Lfx';

/** The three colors of an effect that has several. */
export interface SolidColorSet {
  fx: Argb;
  fx2: Argb;
  bg: Argb;
}

/** The colors of an effect that fades from one to the next. */
export type Gradient = readonly GradientStop[];

/** A white in 16 bits: the high byte says how cool it is, the low byte how warm; both make 255. */
export type CctValue = number;

/** What the lists hold that follow. */
export interface Presets {
  solid: SolidColorSet;
  gradient: Gradient;
  /** For effects of one color that stand still, and for those that move. */
  monoSolid: Argb;
  monoDynamic: Argb;
  /** For whites that stand still, and for those that move. */
  cct: CctValue;
  dynamicCct: CctValue;
}

/** The colors that the user has at hand for effects, the same for every controller. */
export type SceneColorPresets = { readonly [List in keyof Presets]: readonly Presets[List][] };

const GREATEST_SHARE = 0xff;

function cctOfCoolShare(share: number): CctValue {
  return (share << 8) | (GREATEST_SHARE - share);
}

/** For a temperature from 0 (warm) to 1 (cool). */
export function cctValueAt(temperature: number): CctValue {
  return cctOfCoolShare(Math.round(temperature * GREATEST_SHARE));
}

export const temperatureIn = (value: CctValue): number => (value >>> 8) / GREATEST_SHARE;

/** Between two stops of a gradient that has four of them. */
const STOP_DISTANCE = 85;

export const gradientOf = (...colors: Argb[]): Gradient =>
  colors.map((color, index) => ({ position: index * STOP_DISTANCE, color }));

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

export const readColor: JsonReader<Argb> = (json) => integer(json) >>> 0;
const readOpaqueColor: JsonReader<Argb> = (json) => (readColor(json) | BLACK) >>> 0;
const readCct: JsonReader<CctValue> = (json) => cctOfCoolShare((integer(json) >>> 8) & 0xff);

/** The position of a stop has another name where it is stored. */
interface StoredStop {
  pos: number;
  color: Argb;
}

export const readStop: JsonReader<GradientStop> = (json) => {
  const { pos, color } = readStoredStop(json);
  return { position: pos, color };
};
const readStoredStop = record<StoredStop>({
  pos: (json) => integer(json ?? 0),
  color: (json) => readOpaqueColor(json ?? RED),
});
export const storedStop = ({ position, color }: GradientStop): StoredStop => ({
  pos: position,
  color,
});

export const readColorSet = record<SolidColorSet>({ fx: readColor, fx2: readColor, bg: readColor });

const readers: { readonly [List in keyof Presets]: JsonReader<Presets[List]> } = {
  solid: readColorSet,
  gradient: (json) => listOf(readStop)(map(json).colors),
  monoSolid: readOpaqueColor,
  monoDynamic: readOpaqueColor,
  cct: readCct,
  dynamicCct: readCct,
};

/** A list that is missing or broken has its default; the others keep what the user made of them. */
export function readSceneColorPresets(stored: string): SceneColorPresets {
  const lists = attempt('presets', () => map(JSON.parse(stored))) ?? {};
  const read = <List extends keyof Presets>(name: List): readonly Presets[List][] =>
    attempt(name, () => optional(listOf(readers[name]))(lists[name])) ?? defaults[name];
  return {
    solid: read('solid'),
    gradient: read('gradient'),
    monoSolid: read('monoSolid'),
    monoDynamic: read('monoDynamic'),
    cct: read('cct'),
    dynamicCct: read('dynamicCct'),
  };
}

export function sceneColorPresetsText(presets: SceneColorPresets): string {
  const gradient = presets.gradient.map((stops) => ({ colors: stops.map(storedStop) }));
  return JSON.stringify({ ...presets, gradient });
}

function attempt<Value>(what: string, read: () => Value): Value | undefined {
  try {
    return read();
  } catch (error) {
    logWarn('SceneColorPresets', `${what} replaced by the default: ${error}`);
    return undefined;
  }
}
