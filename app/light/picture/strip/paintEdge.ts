import { type CanvasSize, type Context, newCanvas } from '../../../common/canvas/Drawing';
import type { LiveStrip } from './LiveStrip';

/** Of the panel that the strip runs along, and how far above it the strip lies. */
const EDGE_RADIUS = 28;
const EDGE_LIFT = 3;
/** How far the strip itself glows. */
const GLOW_WIDTH = 24;
/** The box of the strip, at the lower end of its wall. */
export const RIM_HEIGHT = EDGE_RADIUS + EDGE_LIFT + GLOW_WIDTH / 2;

/** Enough for a soft light, which the browser then blurs further. */
export const WALL_PIXELS: CanvasSize = { width: 48, height: 64 };

/** The wall above a panel, lit by a strip behind the panel's upper edge. */
export function paintWall(context: Context, { width, height }: CanvasSize, strip: LiveStrip): void {
  const top = (height - EDGE_RADIUS - EDGE_LIFT) / height;
  context.imageSmoothingQuality = 'high';
  context.drawImage(strip.line(), 0, 0, width, height);
  context.globalCompositeOperation = 'destination-in';
  const falloff = context.createLinearGradient(0, 0, 0, height);
  for (let step = 0; step <= 8; step++) {
    const distance = 1 - step / 8;
    const light = (1 - distance) ** 2 / (1 + 2.5 * distance);
    falloff.addColorStop(Math.max(0, top * (step / 8)), `rgb(0 0 0 / ${light})`);
  }
  context.fillStyle = falloff;
  context.fillRect(0, 0, width, height);
  context.globalCompositeOperation = 'source-over';
}

/** So many times brighter than its pixels, the strip stands out from the wall that it lights. */
const GAIN = 2.2;

/** The strip itself, which the panel covers up to its edge. */
export function paintRim(context: Context, size: CanvasSize, strip: LiveStrip): void {
  const { width, height } = size;
  context.drawImage(strip.line(GAIN), 0, 0, width, height);
  context.globalCompositeOperation = 'destination-in';
  context.drawImage(rimShape(size, context.canvas), 0, 0, width, height);
  context.globalCompositeOperation = 'source-over';
}

let shape: { of: string; canvas: ReturnType<typeof newCanvas> } | undefined;

/** How bright the edge is at each place, which changes only with its size. */
function rimShape({ width, height }: CanvasSize, pixels: CanvasSize) {
  const of = [width, height, pixels.width, pixels.height].join();
  if (shape?.of === of) return shape.canvas;
  const canvas = newCanvas(pixels.width, pixels.height);
  const context = canvas.getContext('2d') as Context;
  context.scale(pixels.width / width, pixels.height / height);
  const top = GLOW_WIDTH / 2;
  const radius = EDGE_RADIUS + EDGE_LIFT;
  context.beginPath();
  context.moveTo(0, height + 8);
  context.lineTo(0, height);
  context.arcTo(0, top, radius, top, radius);
  context.lineTo(width - radius, top);
  context.arcTo(width, top, width, height, radius);
  context.lineTo(width, height + 8);
  context.globalCompositeOperation = 'lighter';
  for (let lineWidth = GLOW_WIDTH; lineWidth > 4; lineWidth -= 3) {
    context.globalAlpha = 0.8 / lineWidth;
    context.lineWidth = lineWidth;
    context.stroke();
  }
  context.globalAlpha = 1;
  context.lineWidth = 4;
  context.stroke();
  shape = { of, canvas };
  return canvas;
}
