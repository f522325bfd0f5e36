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
    const reach = Math.sqrt(across * across + down * down);
    // In the middle, also of an oval that is only a point.
    if (!(reach > 0)) return -Math.min(halfWidth, halfHeight);
    const slope = Math.sqrt((across / halfWidth) ** 2 + (down / halfHeight) ** 2);
    return (reach * (reach - 1)) / slope;
  }
  const right = Math.abs(x) - halfWidth;
  const below = Math.abs(y) - halfHeight;
  if (right <= 0 || below <= 0) return Math.max(right, below);
  return Math.sqrt(right * right + below * below);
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
  return Math.sqrt(dx * dx + dy * dy);
}

/** How much of a light lies within a shape whose edge is so far from its middle, up to `FULL`. */
export const coverage = (distance: number): number =>
  Math.round(FULL * Math.min(1, Math.max(0, 0.5 - distance)));
