import { type Argb, cssColor } from '../../base/color';
import type { Track } from './track';

const STRIP_WIDTH = 14;
const GLOW_WIDTHS = [19, 24, 30, 37];
const EDGE_WIDTH = 20;
/** Without light, a strip is still there. */
export const UNLIT_STRIP: Argb = 0xff2a2e38;

interface Run {
  from: number;
  to: number;
  color: string | undefined;
}

/** Pixels of one color side by side, which are painted together. */
function runsOf(pixels: readonly (Argb | undefined)[]): Run[] {
  const runs: Run[] = [];
  let last: Argb | undefined;
  for (const [pixel, color] of pixels.entries()) {
    const run = runs.at(-1);
    const to = (pixel + 1) / pixels.length;
    if (run && color === last) run.to = to;
    else
      runs.push({
        from: pixel / pixels.length,
        to,
        color: color === undefined ? undefined : cssColor(color),
      });
    last = color;
  }
  return runs;
}

export interface PaintedStrip {
  readonly track: Track;
  readonly pixels: readonly (Argb | undefined)[];
  /** Gets an edge of light. */
  readonly marked: readonly [from: number, to: number] | undefined;
}

/** The strip as it lies there, each pixel in its place. */
export function paintStrip(
  context: CanvasRenderingContext2D,
  { track, pixels, marked }: PaintedStrip,
): void {
  const runs = runsOf(pixels);
  const line = (from: number, to: number, width: number, style: string) => {
    context.beginPath();
    track.trace(context, from, to);
    context.lineWidth = width;
    context.strokeStyle = style;
    context.stroke();
  };
  /** The strip begins and ends as a row that runs to the right. */
  const roundEnd = (end: 0 | 1, width: number, style: string | undefined) => {
    if (style === undefined) return;
    const { x, y } = track.pointAt(end);
    context.fillStyle = style;
    context.beginPath();
    context.arc(x, y, width / 2, Math.PI * (0.5 - end), Math.PI * (1.5 - end));
    context.fill();
  };
  const roundOff = (width: number) => {
    roundEnd(0, width, runs[0]?.color);
    roundEnd(1, width, runs.at(-1)?.color);
  };
  context.lineCap = 'round';
  line(0, 1, STRIP_WIDTH, cssColor(UNLIT_STRIP));
  context.lineCap = 'butt';
  for (const width of GLOW_WIDTHS) {
    context.globalAlpha = 0.1;
    for (const { from, to, color } of runs) if (color) line(from, to, width, color);
    roundOff(width);
  }
  context.globalAlpha = 1;
  if (marked) {
    line(...marked, EDGE_WIDTH, '#fff');
    if (marked[0] === 0) roundEnd(0, EDGE_WIDTH, '#fff');
    if (marked[1] === 1) roundEnd(1, EDGE_WIDTH, '#fff');
  }
  for (const { from, to, color } of runs) {
    // A hair's breadth more, so that nothing shines through between two colors.
    if (color) line(from, Math.min(to + 0.5 / track.length, 1), STRIP_WIDTH, color);
  }
  roundOff(STRIP_WIDTH);
}
