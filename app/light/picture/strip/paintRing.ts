import type { CanvasSize, Context } from '../../../common/canvas/Drawing';
import type { LiveStrip } from './LiveStrip';

/** Whatever tells its colors along its length. */
export type StripColors = Pick<LiveStrip, 'colorAt'>;

const RING_LIGHTS = 60;
/** Open at the bottom, as the slider around it is. */
const RING_SWEEP = (290 * Math.PI) / 180;

/** A strip that is bent to a ring of single lights. */
export const paintRing = (
  context: Context,
  { width, height }: CanvasSize,
  strip: StripColors,
): void => {
  const radius = Math.min(width, height) / 2;
  const orbit = radius * 0.82;
  const dot = (orbit * RING_SWEEP) / RING_LIGHTS / 2;
  context.translate(width / 2, height / 2);
  context.globalCompositeOperation = 'lighter';
  for (let light = 0; light < RING_LIGHTS; light++) {
    const place = light / (RING_LIGHTS - 1);
    const angle = (place - 0.5) * RING_SWEEP - Math.PI / 2;
    const x = Math.cos(angle) * orbit;
    const y = Math.sin(angle) * orbit;
    for (const [size, alpha] of [
      [4.6, 0.07],
      [2.6, 0.14],
      [0.82, 1],
    ] as const) {
      context.globalAlpha = alpha;
      context.fillStyle = strip.colorAt(place);
      context.beginPath();
      context.arc(x, y, dot * size, 0, 2 * Math.PI);
      context.fill();
    }
  }
  context.globalAlpha = 1;
  context.globalCompositeOperation = 'source-over';
};
