import { type Argb, BLACK, mixColors } from '../../base/color';
import type { DiyLfxSegment } from '../../device/records/Lfx';

/** A part of the strip, as people think of it. */
export interface Piece {
  /** In pixels. */
  readonly length: number;
  readonly color: Argb;
  /** The last color before it turns into its own along it. */
  readonly isBlend: boolean;
}

/** Fewer colors can't be told from some that the user has chosen one by one. */
export const LEAST_STEPS = 3;

/** How many of its colors a light needs for the pieces. */
export const colorsOf = (pieces: readonly Piece[]): number =>
  pieces.reduce((sum, { isBlend }) => sum + (isBlend ? LEAST_STEPS : 1), 0);

/** Along the strip, the first at 0 and the last at 255. */
export function spreadPositions(count: number): number[] {
  const step = Math.floor(255 / Math.max(count - 1, 1));
  return Array.from({ length: count }, (_, index) => (index === count - 1 ? 255 : step * index));
}

/**
 * The pieces as a light takes them. It knows no blends: each becomes as many steps as there are
 * colors left.
 */
export function segmentsOf(pieces: readonly Piece[], mostColors: number): DiyLfxSegment[] {
  const blends = pieces.filter(({ isBlend }) => isBlend).length;
  const steps = 1 + Math.floor((mostColors - pieces.length) / Math.max(blends, 1));
  const segments = pieces.flatMap(({ length, color, isBlend }, index) => {
    const from = lastColor(pieces.slice(0, index));
    if (!isBlend || from === undefined) return [{ pixelCount: length, color }];
    return blendOf(from, color, length, Math.min(steps, length));
  });
  const positions = spreadPositions(segments.length);
  return segments.map((segment, index) => ({ ...segment, position: positions[index] }));
}

/** A blend begins with the last color before it, not with the dark of a gap, if there is any. */
function lastColor(before: readonly { readonly color: Argb }[]): Argb | undefined {
  const last = before.findLast(({ color }) => color !== BLACK) ?? before.at(-1);
  return last?.color;
}

type Step = Pick<DiyLfxSegment, 'pixelCount' | 'color'>;

function blendOf(from: Argb, to: Argb, length: number, count: number): Step[] {
  const end = (step: number) => Math.round((length * step) / count);
  return Array.from({ length: count }, (_, step) => ({
    pixelCount: end(step + 1) - end(step),
    color: mixColors(from, to, (step + 1) / count),
  }));
}

/** What the segments of a light were made of. Those without pixels don't show. */
export function piecesOf(segments: readonly DiyLfxSegment[]): Piece[] {
  const lit = segments.filter(({ pixelCount }) => pixelCount);
  const pieces: Piece[] = [];
  for (let at = 0; at < lit.length; ) {
    const steps = stepsFrom(lit, at);
    const run = lit.slice(at, at + steps);
    const color = run.at(-1)?.color as Argb;
    pieces.push({ length: lengthOf(run), color, isBlend: steps > 1 });
    at += steps;
  }
  return pieces;
}

/** How many segments from there on are one blend. */
function stepsFrom(segments: readonly DiyLfxSegment[], at: number): number {
  const from = lastColor(segments.slice(0, at));
  if (from === undefined) return 1;
  for (let steps = segments.length - at; steps >= LEAST_STEPS; steps--) {
    const run = segments.slice(at, at + steps);
    const to = run.at(-1)?.color as Argb;
    const blend = blendOf(from, to, lengthOf(run), steps);
    const isBlend = run.every(({ pixelCount, color }, step) => {
      const wanted = blend[step];
      return wanted?.pixelCount === pixelCount && wanted?.color === color;
    });
    if (isBlend && from !== to) return steps;
  }
  return 1;
}

export const lengthOf = (segments: readonly DiyLfxSegment[]): number =>
  segments.reduce((sum, { pixelCount = 0 }) => sum + pixelCount, 0);
