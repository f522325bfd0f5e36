import { madeOnce } from '../../base/madeOnce';
import type { DxfLayoutDiagram, LayoutDiagram, LedPixel, Point } from './LayoutDiagram';

/** Differences as small as this come from calculating, not from the drawing. */
const TRACE = 1e-3;

/**
 * What effects are drawn on: the cells of a drawing are as small as a millimeter, and most of what is drawn would
 * fall between its LEDs. Here they are as wide as neighboring LEDs are apart, and each LED lies in the middle of one.
 */
export const ledGrid = madeOnce((layout: LayoutDiagram): LayoutDiagram => {
  if (layout.kind === 'panels') return layout;
  const places = layout.ports.flatMap(({ pixels }) => pixels.map(({ location }) => location));
  const distance = distanceOf(places);
  return distance > 1 + TRACE ? withCells(layout, places, distance) : layout;
});

function withCells(
  layout: DxfLayoutDiagram,
  places: readonly Point[],
  side: number,
): DxfLayoutDiagram {
  const left = lowest(places.map(({ x }) => x));
  const top = lowest(places.map(({ y }) => y));
  const cellOf = (from: number, at: number) => Math.floor((at - from) / side + 0.5 + TRACE);
  const width = 1 - lowest(places.map(({ x }) => -cellOf(left, x)));
  const height = 1 - lowest(places.map(({ y }) => -cellOf(top, y)));
  const moved = ({ location }: LedPixel): LedPixel => {
    const column = cellOf(left, location.x);
    const row = cellOf(top, location.y);
    return { position: row * width + column, location: { x: column + 0.5, y: row + 0.5 } };
  };
  return {
    ...layout,
    width,
    height,
    ledPixelRadius: 0.5,
    ports: layout.ports.map((port) => ({ ...port, pixels: port.pixels.map(moved) })),
  };
}

const lowest = (values: readonly number[]): number =>
  values.reduce((least, value) => Math.min(least, value), Number.POSITIVE_INFINITY);

/** How far most LEDs are from the one next to them; 0 if there are no two. */
function distanceOf(places: readonly Point[]): number {
  const sorted = places.toSorted((one, other) => one.x - other.x);
  const distances = sorted
    .map((_, at) => Math.min(nearest(sorted, at, 1), nearest(sorted, at, -1)))
    .filter(Number.isFinite)
    .sort((one, other) => one - other);
  return distances[distances.length >> 1] ?? 0;
}

/** Looks to one side only, no further than anything nearer could be. */
function nearest(sorted: readonly Point[], at: number, step: 1 | -1): number {
  const { x, y } = sorted[at] as Point;
  let least = Number.POSITIVE_INFINITY;
  for (let index = at + step; ; index += step) {
    const other = sorted[index];
    if (!other || Math.abs(other.x - x) >= least) return least;
    const distance = Math.hypot(other.x - x, other.y - y);
    if (distance > TRACE) least = Math.min(least, distance);
  }
}
