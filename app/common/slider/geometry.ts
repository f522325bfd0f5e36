import type { DragAxis, Point } from '../drag/DragTracker';
import type { DragArea } from '../drag/useDrag';

/** How the place of a finger becomes a share of a slider's range. */
export interface SliderGeometry {
  axis: DragAxis;
  /** Whether a finger that comes down there means the slider; anywhere on its element without this. */
  isOn?(point: Point, area: DragArea): boolean;
  /** Shares below 0 and above 1 count as the ends. Some places say nothing. */
  shareAt(point: Point, area: DragArea): number | undefined;
  /** The ends lie side by side: a finger that crosses from one to the other keeps the first. */
  isRound?: boolean;
}

/** From left to right; the middle of the thumb stays `inset` pixels off the ends. */
export function alongRow(inset: number): SliderGeometry {
  return {
    axis: 'x',
    shareAt: ({ x }, { width }) => (x - inset) / Math.max(width - 2 * inset, 1),
  };
}

export const upwards: SliderGeometry = {
  axis: 'y',
  shareAt: ({ y }, { height }) => 1 - y / height,
};

/** For small knobs: so many pixels up or to the right are the whole range. */
export function byTravel(pixels: number): SliderGeometry {
  return { axis: 'both', shareAt: ({ x, y }) => (x - y) / pixels };
}

/**
 * Clockwise round the middle of a square, open at the bottom. Angles are in degrees; a finger that
 * comes down further inside than the ring is wide is beside it.
 */
export function alongArc(sweep: number, ringWidth: number): SliderGeometry {
  const distance = ({ x, y }: Point, { width }: DragArea) =>
    Math.hypot(x - width / 2, y - width / 2);
  return {
    axis: 'both',
    isRound: true,
    isOn: (point, area) => distance(point, area) >= area.width / 2 - 2 * ringWidth,
    shareAt(point, area) {
      // In the very middle, a hair's breadth would be half a turn.
      if (distance(point, area) < ringWidth) return undefined;
      const radius = area.width / 2;
      // 0 at the top, growing clockwise, from -180 to 180.
      const angle = (Math.atan2(point.x - radius, radius - point.y) * 180) / Math.PI;
      return angle / sweep + 0.5;
    },
  };
}
