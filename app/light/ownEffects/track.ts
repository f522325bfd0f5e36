import { clamp } from '../../base/interpolation';
import type { Point } from '../../common/drag/DragTracker';

/** Where the strip lies on its picture. Places on it go from 0 at its beginning to 1 at its end. */
export interface Track {
  /** In pixels of the screen. */
  readonly length: number;
  pointAt(place: number): Point;
  /** The place that is nearest to a point. */
  placeAt(point: Point): number;
  /** Adds the part between two places to a path. */
  trace(path: CanvasPath, from: number, to: number): void;
}

/** A straight row, or the half circle that leads to the next one. */
interface Stretch {
  readonly length: number;
  pointAt(share: number): Point;
  shareAt(point: Point): number;
  trace(path: CanvasPath, from: number, to: number): void;
}

function row(from: Point, to: Point): Stretch {
  const pointAt = (share: number) => ({ x: from.x + (to.x - from.x) * share, y: from.y });
  return {
    length: Math.abs(to.x - from.x),
    pointAt,
    shareAt: ({ x }) => clamp((x - from.x) / (to.x - from.x || 1), 0, 1),
    trace(path, start, end) {
      path.lineTo(pointAt(start).x, from.y);
      path.lineTo(pointAt(end).x, from.y);
    },
  };
}

/** `side` is 1 for a turn on the right and -1 for one on the left. Both lead downwards. */
function turn(center: Point, radius: number, side: 1 | -1): Stretch {
  const angleAt = (share: number) => Math.PI * (side * share - 0.5);
  return {
    length: Math.PI * radius,
    pointAt: (share) => ({
      x: center.x + radius * Math.cos(angleAt(share)),
      y: center.y + radius * Math.sin(angleAt(share)),
    }),
    shareAt({ x, y }) {
      const outwards = Math.max(side * (x - center.x), 0);
      return Math.atan2(outwards, center.y - y) / Math.PI;
    },
    trace: (path, start, end) =>
      path.arc(center.x, center.y, radius, angleAt(start), angleAt(end), side < 0),
  };
}

/** Rows closer than that are hard to tell apart for a finger. */
const LEAST_ROW_HEIGHT = 36;
const MOST_ROWS = 5;

/**
 * A strip that winds downwards through a box, to be long in little space: it begins at the top left
 * and ends at the bottom right. `inset` is kept free around the middle of the strip.
 */
export function windingTrack(width: number, height: number, inset: number): Track {
  const room = Math.max(height - 2 * inset, 1);
  const rows = clamp(2 * Math.floor(room / LEAST_ROW_HEIGHT / 2) + 1, 1, MOST_ROWS);
  const radius = rows > 1 ? room / (rows - 1) / 2 : 0;
  const top = rows > 1 ? inset : height / 2;
  const [left, right] = [inset, width - inset];
  const stretches: Stretch[] = [];
  for (let index = 0; index < rows; index++) {
    const y = top + 2 * radius * index;
    const start = index === 0 ? left : left + radius;
    const end = index === rows - 1 ? right : right - radius;
    const isForward = index % 2 === 0;
    const [from, to] = isForward ? [start, end] : [end, start];
    stretches.push(row({ x: from, y }, { x: to, y }));
    if (index < rows - 1)
      stretches.push(turn({ x: to, y: y + radius }, radius, isForward ? 1 : -1));
  }
  return trackOf(stretches);
}

function trackOf(stretches: readonly Stretch[]): Track {
  const length = stretches.reduce((sum, stretch) => sum + stretch.length, 0);
  let sum = 0;
  const parts = stretches.map((stretch) => {
    const from = sum / length;
    sum += stretch.length;
    return { stretch, from, share: stretch.length / length };
  });

  function pointAt(place: number): Point {
    const part = parts.findLast(({ from }) => from <= place) ?? parts[0];
    return part
      ? part.stretch.pointAt(clamp((place - part.from) / part.share, 0, 1))
      : { x: 0, y: 0 };
  }

  return {
    length,
    pointAt,
    placeAt(point) {
      let nearest = { place: 0, distance: Number.POSITIVE_INFINITY };
      for (const { stretch, from, share } of parts) {
        const along = stretch.shareAt(point);
        const at = stretch.pointAt(along);
        const distance = Math.hypot(at.x - point.x, at.y - point.y);
        if (distance < nearest.distance) nearest = { place: from + along * share, distance };
      }
      return clamp(nearest.place, 0, 1);
    },
    trace(path, from, to) {
      const start = pointAt(from);
      path.moveTo(start.x, start.y);
      for (const part of parts) {
        const begin = clamp((from - part.from) / part.share, 0, 1);
        const end = clamp((to - part.from) / part.share, 0, 1);
        if (begin < end) part.stretch.trace(path, begin, end);
      }
    },
  };
}
