/*
 * Paints a strip of light on a 2D canvas, as a flat band, as a glowing edge before a wall or as a
 * ring of dots. The colors come from the strip itself: its `line` image is stretched over an area,
 * or `colorAt` is asked for places from 0 to 1. Light is added up in 'lighter' mode, and each
 * painting sets alpha and blend mode back at its end, so that the next one starts from the
 * defaults.
 */
import type { CanvasSize } from '../../../common/canvas/CanvasView';
import type { LiveStrip } from './LiveStrip';

/** Whatever tells its colors along its length. */
export type StripColors = Pick<LiveStrip, 'colorAt'>;

type Painting = (context: CanvasRenderingContext2D, size: CanvasSize, strip: LiveStrip) => void;

/** A glowing band, for little space. */
const band: Painting = (context, { width, height }, strip) => {
  const { line } = strip;
  context.globalAlpha = 0.85;
  context.drawImage(line, 0, 0, width, height);
  context.globalAlpha = 1;
  const glow = context.createLinearGradient(0, 0, 0, height);
  glow.addColorStop(0, 'transparent');
  glow.addColorStop(0.5, 'black');
  glow.addColorStop(1, 'transparent');
  // Keeps earlier content only as far as the gradient is opaque, on the whole canvas. The core has
  // to be drawn after this step, or it would be masked too.
  context.globalCompositeOperation = 'destination-in';
  context.fillStyle = glow;
  context.fillRect(0, 0, width, height);
  context.globalCompositeOperation = 'lighter';
  const core = Math.max(2, height * 0.16);
  context.drawImage(line, 0, (height - core) / 2, width, core);
  context.globalCompositeOperation = 'source-over';
};

/** Of the panel that `edge` runs along, and how far above it the strip lies. */
const EDGE_RADIUS = 28;
const EDGE_LIFT = 3;
const EDGE_STOPS = 48;

/**
 * A strip behind the upper edge of a panel: it lights the wall above it. The panel has to cover the
 * lowest `EDGE_RADIUS` pixels.
 */
const edge: Painting = (context, size, strip) => {
  const { width, height } = size;
  // With a height of 100 the line runs at 69, three pixels above a panel that begins at 72.
  const top = height - EDGE_RADIUS - EDGE_LIFT;
  paintWall(context, size, strip, top);

  const along = context.createLinearGradient(0, 0, width, 0);
  const bright = context.createLinearGradient(0, 0, width, 0);
  for (let stop = 0; stop <= EDGE_STOPS; stop++) {
    const place = stop / EDGE_STOPS;
    along.addColorStop(place, strip.colorAt(place));
    bright.addColorStop(place, strip.colorAt(place, 1.4));
  }
  const radius = EDGE_RADIUS + EDGE_LIFT;
  context.beginPath();
  // Starts and ends below the canvas, so that the cut ends of the thick lines stay out of sight.
  context.moveTo(0, height + 8);
  context.lineTo(0, height);
  context.arcTo(0, top, radius, top, radius);
  context.lineTo(width - radius, top);
  context.arcTo(width, top, width, height, radius);
  context.lineTo(width, height + 8);
  context.globalCompositeOperation = 'lighter';
  context.strokeStyle = along;
  // Seven strokes, 24 to 6 pixels wide with alphas from 0.025 to 0.1, add up to a glow that grows
  // toward the line.
  for (let lineWidth = 24; lineWidth > 4; lineWidth -= 3) {
    context.globalAlpha = 0.6 / lineWidth;
    context.lineWidth = lineWidth;
    context.stroke();
  }
  context.globalAlpha = 1;
  context.lineWidth = 4;
  context.strokeStyle = bright;
  context.stroke();
  context.globalCompositeOperation = 'source-over';
};

const WALL_COLUMNS = 24;
const WALL_ROWS = 32;
/**
 * Kept for all later calls; sharing it works because each call replaces its whole content before
 * drawing it.
 */
let wall: CanvasRenderingContext2D | null | undefined;

/** Painted small and drawn large: that blurs it for nothing. */
function paintWall(
  context: CanvasRenderingContext2D,
  { width, height }: CanvasSize,
  strip: LiveStrip,
  top: number,
): void {
  if (!wall) {
    const canvas = document.createElement('canvas');
    canvas.width = WALL_COLUMNS;
    canvas.height = WALL_ROWS;
    wall = canvas.getContext('2d');
  }
  if (!wall) return;
  wall.globalCompositeOperation = 'copy';
  wall.drawImage(strip.line, 0, 0, WALL_COLUMNS, WALL_ROWS);
  wall.globalCompositeOperation = 'destination-in';
  const falloff = wall.createLinearGradient(0, 0, 0, WALL_ROWS);
  // The light rises from 0 at the top to 1 at the strip; halfway it is 0.25 / 2.25, about 0.11.
  // `top` must not be negative, as `addColorStop` throws for places outside 0 to 1.
  for (let step = 0; step <= 8; step++) {
    const distance = 1 - step / 8;
    const light = (1 - distance) ** 2 / (1 + 2.5 * distance);
    falloff.addColorStop((top / height) * (step / 8), `rgb(0 0 0 / ${light})`);
  }
  wall.fillStyle = falloff;
  wall.fillRect(0, 0, WALL_COLUMNS, WALL_ROWS);
  context.imageSmoothingQuality = 'high';
  context.drawImage(wall.canvas, 0, 0, width, height);
}

const RING_LIGHTS = 60;
/** Open at the bottom, as the slider around it is. */
const RING_SWEEP = (290 * Math.PI) / 180;

/** The strip bent to a ring of single lights. */
const ring = (
  context: CanvasRenderingContext2D,
  { width, height }: CanvasSize,
  strip: StripColors,
): void => {
  const radius = Math.min(width, height) / 2;
  const orbit = radius * 0.82;
  // Half the distance between two lights, so a core of 0.82 leaves a gap to its neighbor while the
  // halos overlap.
  const dot = (orbit * RING_SWEEP) / RING_LIGHTS / 2;
  context.translate(width / 2, height / 2);
  context.globalCompositeOperation = 'lighter';
  for (let light = 0; light < RING_LIGHTS; light++) {
    const place = light / (RING_LIGHTS - 1);
    // Place 0.5 is at the top, 0 at the lower left and 1 at the lower right.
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

export const stripPaintings = { band, edge, ring };
