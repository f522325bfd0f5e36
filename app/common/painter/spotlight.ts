import type { Paint } from '../canvas/CanvasView';
import type { Point } from '../drag/DragTracker';

/**
 * A dark veil with a round hole. At progress 0 the hole is as large as the canvas, at 1 it has
 * closed to its radius.
 */
export function spotlight(center: Point, radius: number, progress: number): Paint {
  return (context, { width, height }) => {
    // Where the hole belongs isn't known yet.
    if (center.x === 0 && center.y === 0) return;
    const hole = Math.max(width, height) * (1 - progress) + radius;
    context.fillStyle = 'rgb(0 0 0 / 80%)';
    context.beginPath();
    context.rect(0, 0, width, height);
    context.moveTo(center.x + hole, center.y);
    context.arc(center.x, center.y, hole, 0, 2 * Math.PI);
    context.fill('evenodd');
  };
}
