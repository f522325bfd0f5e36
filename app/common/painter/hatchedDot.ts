/*
 * Paints an oval in three layers: white, slanted dark stripes, then the color, translucent so that
 * the stripes show through.
 */
import { type Argb, cssColor, withAlpha } from '../../base/color';
import type { Paint } from '../canvas/CanvasView';

const LINE_COUNT = 9;
const LINE_WIDTH = 1.2;

/** A swatch whose color lies over dark stripes: a single color among gradients and effects. */
export function hatchedDot(color: Argb): Paint {
  return (context, { width, height }) => {
    const oval = new Path2D();
    oval.ellipse(width / 2, height / 2, width / 2, height / 2, 0, 0, 2 * Math.PI);
    context.fillStyle = 'white';
    context.fill(oval);

    // Clip and rotation hold only for the stripes; without the restore, the last fill would be
    // shifted and turned too.
    context.save();
    context.clip(oval);
    context.translate(width / 2, height / 2);
    context.rotate(-Math.PI / 6);
    context.fillStyle = 'rgb(0 0 0 / 60%)';
    // Equal gaps, also above the first and below the last line: at a height of 36, (36 - 10.8) /
    // 10 = 2.52.
    const gap = (height - LINE_COUNT * LINE_WIDTH) / (LINE_COUNT + 1);
    for (let line = 0; line < LINE_COUNT; line++) {
      const top = gap * (line + 1) + LINE_WIDTH * line - height / 2;
      context.fillRect(-width / 2, top, width, LINE_WIDTH);
    }
    context.restore();

    context.fillStyle = cssColor(withAlpha(color, 0.6 * 255));
    context.fill(oval);
  };
}
