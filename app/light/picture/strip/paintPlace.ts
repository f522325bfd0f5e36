import { type Argb, cssColor } from '../../../base/color';
import type { CanvasSize, Context } from '../../../common/canvas/Drawing';
import type { LiveStrip } from './LiveStrip';

/** A place that a light shines on. */
export interface LitPlace {
  /** In the unit of its areas. */
  readonly width: number;
  readonly height: number;
  readonly areas: readonly LightArea[];
}

/** One stretch of the light: the effect runs through it from left to right. */
export interface LightArea {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  /** Degrees by which it is turned about its middle. */
  readonly angle: number;
  readonly pixelCount: number;
  /** A glow is the light of a lamp around its middle. */
  readonly shape: 'rectangle' | 'circle' | 'glow';
  /** This stretch shows the white of the light, others show its colors. */
  readonly isWhite: boolean;
  /** What is seen there without any light. */
  readonly placeholder?: Argb;
  /** The part of the light that runs through this stretch, from 0 to 1. Without it, that is all of the light. */
  readonly stretch?: readonly [from: number, to: number];
}

/** What is lit: a side of the light that is dark is missing. */
export type LitSides = Readonly<Partial<Record<'color' | 'white', LiveStrip>>>;

/** Where the light is, from 0 (top) to 1: what doesn't fit is cut off around it. */
export function focusOf({ height, areas }: LitPlace): number {
  if (areas.length === 0) return 0.5;
  const top = Math.min(...areas.map((area) => area.top));
  const bottom = Math.max(...areas.map((area) => area.bottom));
  return Math.min(1, Math.max(0, (top + bottom) / 2 / height));
}

/** Paints the light behind the image of a place, which covers the same box. */
export function paintPlace(
  context: Context,
  { width, height }: CanvasSize,
  place: LitPlace,
  lit: LitSides,
): void {
  const scale = Math.max(width / place.width, height / place.height);
  context.translate(
    (width - place.width * scale) / 2,
    (height - place.height * scale) * focusOf(place),
  );
  context.scale(scale, scale);
  for (const area of place.areas) {
    context.save();
    context.translate((area.left + area.right) / 2, (area.top + area.bottom) / 2);
    context.rotate((area.angle * Math.PI) / 180);
    paintArea(context, area, lit[area.isWhite ? 'white' : 'color']);
    context.restore();
  }
}

function paintArea(context: Context, area: LightArea, strip: LiveStrip | undefined): void {
  const width = area.right - area.left;
  const height = area.bottom - area.top;
  const box = [-width / 2, -height / 2, width, height] as const;
  if (area.shape === 'glow') {
    if (strip) paintGlow(context, width / 2, strip);
    return;
  }
  if (area.shape === 'circle') {
    context.beginPath();
    context.ellipse(0, 0, width / 2, height / 2, 0, 0, 2 * Math.PI);
    context.clip();
  }
  if (area.placeholder !== undefined) {
    context.fillStyle = cssColor(area.placeholder);
    context.fillRect(...box);
  }
  if (!strip) return;
  const [from, to] = area.stretch ?? [0, 1];
  context.drawImage(strip.line(), from * strip.count, 0, (to - from) * strip.count, 1, ...box);
}

function paintGlow(context: Context, radius: number, strip: LiveStrip): void {
  const glow = context.createRadialGradient(0, 0, 0, 0, 0, radius);
  glow.addColorStop(0, strip.colorAt(0.5));
  glow.addColorStop(0.4, strip.colorAt(0.5, 0.7));
  glow.addColorStop(1, 'transparent');
  context.globalCompositeOperation = 'lighter';
  context.fillStyle = glow;
  context.fillRect(-radius, -radius, 2 * radius, 2 * radius);
}
