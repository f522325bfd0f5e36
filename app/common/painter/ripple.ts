import { type Argb, cssColor, withAlpha } from '../../base/color';
import { clamp, inverseLerpClamped } from '../../base/interpolation';
import type { Paint } from '../canvas/CanvasView';

/** Seconds from one set of rings to the next. */
const PERIOD = 2.4;

/**
 * Three rings that grow and fade from the middle, one after the other. The smallest radius is a
 * share of the largest one, which fills the canvas.
 */
export function ripple(color: Argb, smallest = 0.4): Paint {
  return (context, { width, height }, time) => {
    const largest = width / 2;
    const turn = (time / PERIOD) % 1;
    for (const ring of [0, 1, 2]) {
      const start = 0.05 + 0.15 * ring;
      const progress = clamp((turn - start) / 0.7, 0, 1);
      const growth = inverseLerpClamped(progress, 0, 0.6);
      context.fillStyle = cssColor(withAlpha(color, 255 * (1 - growth)));
      context.beginPath();
      context.arc(
        width / 2,
        height / 2,
        largest * (smallest + (1 - smallest) * growth),
        0,
        2 * Math.PI,
      );
      context.fill();
    }
  };
}
