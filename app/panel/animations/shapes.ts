import { FULL } from './colors';

/**
 * How far a point lies from the edge of an oval or a rectangle around (0, 0), negative inside. Frames are
 * drawn by such distances, light by light: panels are so small that a canvas would take longer, and blur
 * them. One function for both forms is what browsers build into the loops around it, and that needs no
 * memory.
 */
export function edgeDistance(
  form: 'oval' | 'rectangle',
  x: number,
  y: number,
  halfWidth: number,
  halfHeight: number,
): number {
  if (form === 'oval') {
    const across = x / halfWidth;
    const down = y / halfHeight;
    const reach = distance(across, down);
    // In the middle, also of an oval that is only a point.
    if (!(reach > 0)) return -Math.min(halfWidth, halfHeight);
    const slope = distance(across / halfWidth, down / halfHeight);
    return (reach * (reach - 1)) / slope;
  }
  const right = Math.abs(x) - halfWidth;
  const below = Math.abs(y) - halfHeight;
  if (right <= 0 || below <= 0) return Math.max(right, below);
  return distance(right, below);
}

export function lineDistance(
  x: number,
  y: number,
  fromX: number,
  fromY: number,
  toX: number,
  toY: number,
): number {
  const across = toX - fromX;
  const down = toY - fromY;
  const length = across * across + down * down;
  const along = length === 0 ? 0 : ((x - fromX) * across + (y - fromY) * down) / length;
  const place = Math.min(1, Math.max(0, along));
  const dx = x - fromX - place * across;
  const dy = y - fromY - place * down;
  return distance(dx, dy);
}

/** From (0, 0). */
export const distance = (x: number, y: number) => Math.sqrt(x * x + y * y);

/** How much of a light lies within a shape whose edge is so far from its middle, up to `FULL`. */
export const coverage = (distance: number): number =>
  Math.round(FULL * Math.min(1, Math.max(0, 0.5 - distance)));
