import type { LedSize } from '../../../base/leds';
import type { LedPanel, LedPanelLayoutDiagram, Point } from '../../../panel/layouts/LayoutDiagram';

/**
 * Where a panel has to go for one of its sides to meet the side of another panel or of the canvas, if
 * that is at most `reach` cells away. Each direction counts by itself.
 */
export function nearestEdge(
  panel: LedPanel,
  to: Point,
  { width, height, ledPanels }: LedPanelLayoutDiagram,
  reach: number,
): Point {
  const others = ledPanels.filter(({ id }) => id !== panel.id);
  const around = (axis: 'x' | 'y', side: keyof LedSize, length: number) => [
    0,
    length,
    ...others.flatMap((other) => [other.topLeft[axis], other.topLeft[axis] + other[side]]),
  ];
  const meet = (wanted: number, length: number, edges: readonly number[]) => {
    let nearest = wanted;
    let distance = reach;
    for (const edge of edges) {
      for (const place of [edge, edge - length]) {
        if (Math.abs(place - wanted) > distance) continue;
        distance = Math.abs(place - wanted);
        nearest = place;
      }
    }
    return nearest;
  };
  return {
    x: meet(to.x, panel.width, around('x', 'width', width)),
    y: meet(to.y, panel.height, around('y', 'height', height)),
  };
}
