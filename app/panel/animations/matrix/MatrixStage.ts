import type { ColorStop } from '../../../base/color';
import { type Argb, gradientColor } from '../../../base/color';
import type { LedSize } from '../../../base/leds';
import type { LfxDirection } from '../../../device/enumerations';
import { dimmed } from '../colors';
import type { Spectrum } from '../Kind';

const TONES = 256;

/**
 * What an effect of a matrix is drawn from. `steps` and `spectrum` change from frame to frame, `x` and `y`
 * from light to light: handed over as arguments, they would need new memory for each light.
 */
export interface MatrixStage extends LedSize {
  /** Where the light is, from the middle. */
  x: number;
  y: number;
  /** How far the effect has run: some 7 steps a second at middle speed, 40 at the highest. */
  steps: number;
  /** 16 levels of up to 255, for effects that follow music. */
  spectrum: Spectrum;
  readonly direction: LfxDirection | undefined;
  /** The effect's colors as they were chosen. */
  readonly colors: readonly Argb[];
  /** The same colors, flowing into each other in a circle. */
  readonly tones: Int32Array;
}

/** Prepares a frame, then tells the color of each light. */
export interface Effect {
  readonly begin?: () => void;
  readonly light: () => number;
}

/** From the last color back to the first, so that none of them begins with an edge. */
export function tonesOf(stops: readonly ColorStop[]): Int32Array {
  const [first] = stops;
  const circle = first ? [...stops, { position: TONES, color: first.color }] : [];
  return Int32Array.from({ length: TONES }, (_, at) => gradientColor(circle, at) & 0xffffff);
}

export const evenStops = (colors: readonly Argb[]): ColorStop[] =>
  colors.map((color, at) => ({ position: (at * TONES) / colors.length, color }));

/** `place` counts rounds through all colors, and may have any value. */
export const toneAt = ({ tones }: MatrixStage, place: number): number =>
  tones[Math.floor(place * TONES) & (TONES - 1)] as number;

export function lit(stage: MatrixStage, place: number, level: number): number {
  const tone = toneAt(stage, place);
  return level >= 1 ? tone : dimmed(tone, Math.max(0, level), 1);
}
