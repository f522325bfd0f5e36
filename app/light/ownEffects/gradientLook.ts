/*
 * Turns the stops of a gradient into a fixed number of pixels to paint and one mark for each stop,
 * in the same order.
 */
import type { Argb } from '../../base/color';
import type { GradientStop } from '../../device/records/Lfx';
import { gradientPixels } from '../picture/ownPixels';
import type { StripMark } from './StripDrawing';

const SHOWN_PIXELS = 256;

/** Smooth enough for any screen, however few pixels the light has. */
export function shownGradient(stops: readonly GradientStop[]): readonly Argb[] {
  return gradientPixels(stops, SHOWN_PIXELS);
}

export function gradientMarks(
  stops: readonly GradientStop[],
  canMove: (index: number) => boolean,
): readonly StripMark[] {
  // Positions run to 255, places only to 1: a stop at 51 is marked at 0.2.
  return stops.map(({ position, color }, index) => ({
    place: position / 255,
    color,
    value: String(index + 1),
    canMove: canMove(index),
  }));
}
