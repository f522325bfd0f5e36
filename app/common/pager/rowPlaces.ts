import { clamp, lerp } from '../../base/interpolation';
import type { PagerSpan } from './PagerPosition';

/** Where a control of a gliding row is, and how much of it shows. */
export interface RowPlace {
  x: number;
  width: number;
  /** From this control to the next: its caption has half of it on either side. */
  gap: number;
  /** Pixels below its place. */
  drop: number;
  opacity: number;
  /** A control that is alone has the whole row; it then looks different. */
  isWide: boolean;
}

const COMPACT_WIDTH = 60;
const SMALLEST_GAP = 6;
const DROP = 32;

type Slots = ReadonlyMap<string, Pick<RowPlace, 'x' | 'width' | 'gap' | 'isWide'>>;

/** One fills the row; two or three stand free; more reach from edge to edge. */
export function rowSlots(keys: readonly string[], rowWidth: number): Slots {
  const count = keys.length;
  const isWide = count === 1;
  const widest = (rowWidth - (count - 1) * SMALLEST_GAP) / count;
  const width = isWide ? rowWidth : Math.min(COMPACT_WIDTH, widest);
  const free = rowWidth - count * width;
  const standsFree = count === 2 || count === 3;
  const gap = isWide ? 0 : free / (standsFree ? count + 1 : count - 1);
  const start = standsFree ? gap : 0;
  return new Map(
    keys.map((key, index) => [key, { x: start + index * (width + gap), width, gap, isWide }]),
  );
}

/**
 * The row on its way from one list of controls to another. What both have glides; what only one has
 * sinks and fades, or rises and appears, so that the two never show at once.
 */
export function rowPlaces(
  from: readonly string[],
  to: readonly string[],
  share: PagerSpan['share'],
  rowWidth: number,
): ReadonlyMap<string, RowPlace> {
  const before = rowSlots(from, rowWidth);
  const after = rowSlots(to, rowWidth);
  const places = new Map<string, RowPlace>();
  for (const key of new Set([...from, ...to])) {
    const start = before.get(key);
    const end = after.get(key);
    if (start && end) {
      places.set(key, {
        x: lerp(start.x, end.x, share),
        width: lerp(start.width, end.width, share),
        gap: lerp(start.gap, end.gap, share),
        drop: 0,
        // The control changes its look half-way, where it is faintest.
        opacity: start.isWide === end.isWide ? 1 : lerp(0.4, 1, Math.abs(1 - 2 * share)),
        isWide: share < 0.5 ? start.isWide : end.isWide,
      });
    } else if (start) {
      const opacity = 1 - clamp(3.3 * share, 0, 1);
      places.set(key, { ...start, drop: DROP * share, opacity });
    } else if (end) {
      const opacity = 1 - clamp(3.3 * (1 - share), 0, 1);
      places.set(key, { ...end, drop: DROP * (1 - share), opacity });
    }
  }
  return places;
}
