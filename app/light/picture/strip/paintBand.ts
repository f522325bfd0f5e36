import type { CanvasSize, Context } from '../../../common/canvas/Drawing';
import type { LiveStrip } from './LiveStrip';

/** So many times brighter than its pixels, the strip stands out from its glow. */
const CORE_GAIN = 1.85;

/** A glowing band, for little space. */
export function paintBand(context: Context, { width, height }: CanvasSize, strip: LiveStrip): void {
  context.globalAlpha = 0.85;
  context.drawImage(strip.line(), 0, 0, width, height);
  context.globalAlpha = 1;
  const glow = context.createLinearGradient(0, 0, 0, height);
  glow.addColorStop(0, 'transparent');
  glow.addColorStop(0.5, 'black');
  glow.addColorStop(1, 'transparent');
  context.globalCompositeOperation = 'destination-in';
  context.fillStyle = glow;
  context.fillRect(0, 0, width, height);
  context.globalCompositeOperation = 'source-over';
  const core = Math.max(2, height * 0.16);
  context.drawImage(strip.line(CORE_GAIN), 0, (height - core) / 2, width, core);
}
