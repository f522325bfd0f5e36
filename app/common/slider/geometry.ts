import type { DragAxis, Point } from '../drag/DragTracker';
import type { DragArea } from '../drag/useDrag';

/** How the place of a finger becomes a share of a slider's range. */
export interface SliderGeometry {
  axis: DragAxis;
  /** Shares below 0 and above 1 count as the ends; without one the finger is beside the slider. */
  shareAt(point: Point, area: DragArea): number | undefined;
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
  return {
    axis: 'both',
    shareAt({ x, y }, { width }) {
      const radius = width / 2;
      if (Math.hypot(x - radius, y - radius) < radius - 2 * ringWidth) return undefined;
      // 0 at the top, growing clockwise, from -180 to 180.
      const angle = (Math.atan2(x - radius, radius - y) * 180) / Math.PI;
      return angle / sweep + 0.5;
    },
  };
}
