import type { Point } from '../../../panel/layouts/LayoutDiagram';

/** Every cell on the straight way from one to another, without the first: fast fingers skip many. */
export function cellsBetween(from: Point, to: Point): Point[] {
  const across = to.x - from.x;
  const down = to.y - from.y;
  const steps = Math.max(Math.abs(across), Math.abs(down));
  return Array.from({ length: steps }, (_, step) => ({
    x: from.x + Math.round((across * (step + 1)) / steps),
    y: from.y + Math.round((down * (step + 1)) / steps),
  }));
}
