import type { CanvasSize, Context } from '../../../common/canvas/Drawing';
import type { LiveStrip } from './LiveStrip';

/** A glowing band, for little space. */
export function paintBand(
  context: Context,
  { width, height }: CanvasSize,
  { line }: LiveStrip,
): void {
  context.globalAlpha = 0.85;
  context.drawImage(line, 0, 0, width, height);
  context.globalAlpha = 1;
  const glow = context.createLinearGradient(0, 0, 0, height);
  glow.addColorStop(0, 'transparent');
  glow.addColorStop(0.5, 'black');
  glow.addColorStop(1, 'transparent');
  context.globalCompositeOperation = 'destination-in';
  context.fillStyle = glow;
  context.fillRect(0, 0, width, height);
  context.globalCompositeOperation = 'lighter';
  const core = Math.max(2, height * 0.16);
  context.drawImage(line, 0, (height - core) / 2, width, core);
  context.globalCompositeOperation = 'source-over';
}
