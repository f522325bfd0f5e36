import { type CanvasSize, type Context, newCanvas } from '../../../common/canvas/Drawing';
import { keeping } from '../../../common/leds/keeping';
import type { Box } from '../../BoardView';

/** Smaller dots would only be a grid of noise. */
const SMALLEST_DOT = 3;
/** Of a light and its glow, as a share of the cell. */
const RADIUS = 0.4;
const GLOW_RADIUS = 0.56;
const BODY = '8 9 12';

/** One cell of the sheet: clear where the light is, with a rim in which it glows. */
const tileOf = keeping((side) => {
  const tile = newCanvas(side, side);
  const context = tile.getContext('2d') as Context;
  const middle = side / 2;
  const [inner, outer] = [side * RADIUS - 0.5, side * GLOW_RADIUS];
  const rim = context.createRadialGradient(middle, middle, inner, middle, middle, outer);
  rim.addColorStop(0, `rgb(${BODY} / 0%)`);
  // Sharp, but without steps.
  rim.addColorStop(Math.min(1, 1.2 / (outer - inner)), `rgb(${BODY} / 64%)`);
  rim.addColorStop(1, `rgb(${BODY})`);
  context.fillStyle = rim;
  context.fillRect(0, 0, side, side);
  return tile;
});

/**
 * What lies over the cells and makes LEDs of them. It stays as it is while somebody draws, so that
 * only the few pixels below it change.
 */
export function paintSheet(context: Context, area: CanvasSize, box: Box, cell: number): void {
  const ratio = context.canvas.width / area.width;
  const pitch = cell * ratio;
  if (pitch < SMALLEST_DOT) return;
  const side = Math.ceil(pitch);
  const pattern = context.createPattern(tileOf(side, side), 'repeat');
  if (!pattern) return;
  const start = new DOMMatrix().translate(box.left * ratio, box.top * ratio);
  pattern.setTransform(start.scale(pitch / side));
  context.save();
  context.resetTransform();
  context.fillStyle = pattern;
  context.fillRect(box.left * ratio, box.top * ratio, box.width * ratio, box.height * ratio);
  context.restore();
}
