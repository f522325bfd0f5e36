import type { DxfLayoutDiagram, LedPixel, LedPort, Point } from '../LayoutDiagram';
import { controllerPorts, MOST_CELLS, MOST_LEDS_OF_PORT } from '../panels';
import { PointIndex } from './PointIndex';
import { type Circle, type Drawing, readDrawing } from './readDrawing';
import { type DxfPair, readPairs } from './readPairs';
import { Wires } from './Wires';

/** Why a file gives no layout, which tells people what to change. */
export type DrawingProblem =
  /** The file is damaged, or no drawing at all. */
  | 'unreadable'
  /** No circle, or none that a wire leads to. */
  | 'noLeds'
  | 'noPorts'
  /** More outputs than a controller has, or more LEDs than one can light. */
  | 'tooManyLeds'
  /** So far apart that the cells between the LEDs would be too many. */
  | 'tooWide';

export type ImportedDrawing = { layout: DxfLayoutDiagram } | { problem: DrawingProblem };

const SMALLEST_RADIUS = 0.5;
/** Circles that are drawn a little larger or smaller than the others are LEDs, too. */
const RADIUS_SHARE = 0.1;
/** Differences as small as this come from calculating, not from the drawing. */
const TRACE = 1e-6;
/** Recordings of a node tell the lengths of so many outputs. */
const HIGHEST_PORT = 8;

/**
 * Makes a layout of a drawing in which circles are LEDs, texts such as "#1" are outputs, and lines
 * lead from each of them along its LEDs.
 */
export function importDrawing(file: Uint8Array): ImportedDrawing {
  const drawing = readWhole(readPairs(file));
  if (!drawing) return { problem: 'unreadable' };
  if (drawing.circles.length === 0) return { problem: 'noLeds' };

  const radius = Math.max(commonRadius(drawing.circles), SMALLEST_RADIUS);
  const chains = chainsOf(drawing, radius);
  if (chains.size === 0) return { problem: 'noPorts' };
  const lengths = [...chains.values()].map((leds) => leds.length);
  if (lengths.every((length) => length === 0)) return { problem: 'noLeds' };
  if (
    chains.size > controllerPorts.length ||
    Math.max(...lengths) > MOST_LEDS_OF_PORT ||
    Math.max(...chains.keys()) > HIGHEST_PORT
  ) {
    return { problem: 'tooManyLeds' };
  }

  const grid = gridFor(drawing.circles, radius);
  if (!grid) return { problem: 'tooWide' };
  const ports = [...chains].map(
    ([port, leds]): LedPort => ({ portNo: port - 1, pixels: leds.map(grid.pixelOf) }),
  );
  const { width, height, ledPixelRadius } = grid;
  return { layout: { kind: 'dxf', name: '', width, height, ledPixelRadius, ports } };
}

function readWhole(pairs: Iterable<DxfPair>): Drawing | undefined {
  try {
    return readDrawing(pairs);
  } catch (error) {
    // A binary file ends in the middle of something.
    if (error instanceof RangeError) return undefined;
    throw error;
  }
}

/** The radius that most circles have, in steps of a tenth; the first one drawn of several. */
function commonRadius(circles: readonly Circle[]): number {
  const counts = new Map<number, number>();
  for (const { radius } of circles) {
    const rounded = Math.round(radius * 10) / 10;
    counts.set(rounded, (counts.get(rounded) ?? 0) + 1);
  }
  const most = Math.max(...counts.values());
  return [...counts].find(([, count]) => count === most)?.[0] ?? 0;
}

/** The LEDs of each output in the order of its wire. Outputs are counted as they are labeled. */
function chainsOf({ circles, lines, labels }: Drawing, radius: number): Map<number, Circle[]> {
  const wires = new Wires(lines, radius);
  const starts = new Map<number, Point>();
  for (const { text, points } of labels) {
    const port = /^[#pP]([1-9]\d*)$/.exec(text)?.[1];
    if (port === undefined) continue;
    const first = wires.follow(points[0] as Point) ?? (points[1] && wires.follow(points[1]));
    if (first) starts.set(Number(port), first);
  }

  const margin = radius * RADIUS_SHARE + TRACE;
  const leds = circles.filter((circle) => Math.abs(circle.radius - radius) <= margin);
  const places = new PointIndex(leds, radius + margin);
  const ledAt = (end: Point): Circle | undefined => {
    const found = places.first(end, (led) => isAround(leds[led] as Circle, end));
    return found === undefined ? undefined : leds[found];
  };
  const chains = new Map<number, Circle[]>();
  for (const [port, first] of starts) {
    const ends: Point[] = [];
    for (let end: Point | undefined = first; end; end = wires.follow(end)) ends.push(end);
    const met = ends.map(ledAt);
    const lost = met.indexOf(undefined);
    chains.set(port, (lost < 0 ? met : met.slice(0, lost)) as Circle[]);
  }
  return chains;
}

const isAround = ({ x, y, radius }: Circle, point: Point): boolean =>
  x - radius <= point.x && point.x < x + radius && y - radius <= point.y && point.y < y + radius;

interface Grid {
  readonly width: number;
  readonly height: number;
  readonly ledPixelRadius: number;
  readonly pixelOf: (led: Circle) => LedPixel;
}

/**
 * Lays cells over all circles: one for each millimeter, or larger ones where these would be too
 * many. LEDs must not come to lie in the same cell.
 */
function gridFor(circles: readonly Circle[], radius: number): Grid | undefined {
  let [left, right, bottom, top] = [Infinity, -Infinity, Infinity, -Infinity];
  for (const circle of circles) {
    left = Math.min(left, circle.x - circle.radius);
    right = Math.max(right, circle.x + circle.radius);
    bottom = Math.min(bottom, circle.y - circle.radius);
    top = Math.max(top, circle.y + circle.radius);
  }
  const cellsIn = (length: number, side: number) => Math.max(Math.ceil(length / side - TRACE), 1);
  for (let side = 1; side <= 2 * radius; side += 1) {
    const width = cellsIn(right - left, side);
    const height = cellsIn(top - bottom, side);
    if (width * height > MOST_CELLS) continue;
    const ledPixelRadius = radius / side;
    // Without rounding, LEDs of the same column could end up on both sides of a cell's edge.
    const placeOf = (distance: number) => Number((distance / side).toFixed(6));
    const cellOf = (place: number) =>
      Math.max(0, Math.floor(place - 2 * ledPixelRadius + TRACE) + 1);
    return {
      width,
      height,
      ledPixelRadius,
      pixelOf({ x, y }) {
        const location = { x: placeOf(x - left), y: placeOf(top - y) };
        return { position: cellOf(location.y) * width + cellOf(location.x), location };
      },
    };
  }
  return undefined;
}
