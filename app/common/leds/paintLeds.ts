import type { LedFrame } from '../../base/leds';
import { type CanvasSize, type Context, newCanvas } from '../canvas/Drawing';
import { keeping } from './keeping';
import { gainOf, seenLevel } from './seenLight';

/** Below so many pixels of the screen for each light, dots would only be a grid of noise. */
const SMALLEST_DOT = 3;
/** Of the distance between two lights. */
const DOT_RADIUS = 0.4;
const BODY = '#0b0c10';
/** How much of their light falls on the panel between them. */
const GLOW = 0.35;

/** How large a panel is shown, and which part of it if there isn't room for all. */
export interface Closeness {
  /** 1 shows all of it. */
  scale: number;
  /** What stays in its place, however large the panel is: from 0 to 1 across it. */
  focus: { x: number; y: number };
}

interface ShownFrame extends LedFrame {
  closeness?: Closeness | undefined;
  /** For each place, the one whose color is seen there; -1 where no light is. */
  lights?: Int32Array | undefined;
}

const WHOLE: Closeness = { scale: 1, focus: { x: 0.5, y: 0.5 } };

/** A panel as large as its box allows, in its middle: each light a dot, as sharp as the screen. */
export function paintLeds(context: Context, _: CanvasSize, frame: ShownFrame): void {
  const { canvas } = context;
  const { width, height, closeness = WHOLE } = frame;
  const { scale, focus } = closeness;
  if (width === 0 || height === 0) return;
  const image = imageOf(frame);
  // The rim is half a light wide.
  const exact = scale * Math.min(canvas.width / (width + 1), canvas.height / (height + 1));
  const hasDots = exact >= SMALLEST_DOT;
  // Dots of unequal size would show as stripes.
  const pitch = hasDots ? Math.floor(exact) : exact;
  const placed = (room: number, lights: number, share: number) => {
    const left = room - (lights + 1) * pitch;
    return Math.round(left * (left < 0 ? share : 0.5) + pitch / 2);
  };
  const box = [
    placed(canvas.width, width, focus.x),
    placed(canvas.height, height, focus.y),
    width * pitch,
    height * pitch,
  ] as const;

  context.save();
  context.resetTransform();
  context.imageSmoothingEnabled = !hasDots;
  context.drawImage(image, ...box);
  if (hasDots) keepDots(context, box, pitch);
  paintBody(context, box, { rim: pitch / 2, light: image });
  context.restore();
}

type Box = readonly [left: number, top: number, width: number, height: number];

function keepDots(context: Context, [left, top, width, height]: Box, pitch: number): void {
  const dots = context.createPattern(dotOf(pitch, pitch), 'repeat');
  if (!dots) return;
  context.globalCompositeOperation = 'destination-in';
  context.translate(left, top);
  context.fillStyle = dots;
  context.fillRect(0, 0, width, height);
  context.resetTransform();
}

/** Behind the dots, in their light. */
function paintBody(
  context: Context,
  [left, top, width, height]: Box,
  { rim, light }: { rim: number; light: Canvas },
): void {
  const body = [left - rim, top - rim, width + 2 * rim, height + 2 * rim] as const;
  context.beginPath();
  context.roundRect(...body, rim * 2);
  context.clip();
  context.globalCompositeOperation = 'destination-over';
  context.imageSmoothingEnabled = true;
  context.globalAlpha = GLOW;
  context.drawImage(light, ...body);
  context.globalAlpha = 1;
  context.fillStyle = BODY;
  context.fill();
}

type Canvas = ReturnType<typeof newCanvas>;

const dotOf = keeping((width, height) => {
  const canvas = newCanvas(width, height);
  const context = canvas.getContext('2d') as Context;
  context.arc(width / 2, height / 2, width * DOT_RADIUS, 0, 2 * Math.PI);
  context.fill();
  return canvas;
});

const memoryOf = keeping((width, height) => ({
  canvas: newCanvas(width, height),
  image: new ImageData(width, height),
}));

/** One pixel for each light. */
function imageOf({ width, height, pixels, lights }: ShownFrame): Canvas {
  const { canvas, image } = memoryOf(width, height);
  const { data } = image;
  for (let place = 0, to = 0; to < data.length; place += 1, to += 4) {
    const from = 3 * (lights ? (lights[place] as number) : place);
    const red = pixels[from] as number;
    const green = pixels[from + 1] as number;
    const blue = pixels[from + 2] as number;
    const gain = gainOf(red, green, blue);
    data[to] = seenLevel(red, gain);
    data[to + 1] = seenLevel(green, gain);
    data[to + 2] = seenLevel(blue, gain);
    data[to + 3] = from < 0 ? 0 : 255;
  }
  (canvas.getContext('2d') as Context).putImageData(image, 0, 0);
  return canvas;
}
