/*
 * Draws a panel to scale on a canvas: the wire line by line, then the LEDs, then the numbered
 * marks. Everything works on one list of places in wiring order, so neighbours in the list are
 * neighbours on the wire. Later steps cover earlier ones, which makes their order matter.
 */
import { useMemo } from 'react';
import type { LedSize } from '../../base/leds';
import { CanvasView } from '../../common/canvas/CanvasView';
import type { CanvasSize } from '../../common/canvas/Drawing';
import type { LedPanelWiring } from '../../device/enumerations';
import { ledPlaces } from '../../panel/layouts/cells';
import styles from './WiringPlan.module.css';
import { wiringText } from './wiringText';

const WIRE = '#6cbaff';
const LED = '#ffffff';
const MARK_TEXT = '#101218';
/** In pixels. */
const MARK_RADIUS = 11;
/**
 * Keeps the whole mark of an LED in a corner inside the canvas, with 7 pixels to spare.
 */
const MARGIN = MARK_RADIUS + 7;
const ARROW_SIDE = 4;
/** Closer arrows would run into each other. */
const ROOM_FOR_ARROW = 14;

type Context = CanvasRenderingContext2D;
type Place = readonly [x: number, y: number];

interface WiringPlanProps {
  size: LedSize;
  wiring: LedPanelWiring;
}

/**
 * A panel with all its LEDs and the wire from the first to the last, both numbered: what people
 * compare with the panel on their wall.
 */
export function WiringPlan({ size: { width, height }, wiring }: WiringPlanProps) {
  // Depends on the two numbers, not on the size object, so a new object with the same sides keeps
  // the same function.
  const paint = useMemo(
    () => (context: Context, size: CanvasSize) =>
      paintWiring(context, size, { width, height }, wiring),
    [width, height, wiring],
  );
  return <CanvasView paint={paint} label={wiringText(wiring)} className={styles.plan} />;
}

function paintWiring(
  context: Context,
  room: CanvasSize,
  size: LedSize,
  wiring: LedPanelWiring,
): void {
  const { width, height } = size;
  // The tighter side decides: 16 by 16 LEDs in a room of 400 by 200 get min(364 / 15, 164 / 15,
  // 33), about 10.9 pixels. A side with one LED divides by 1 instead of 0.
  const pitch = Math.min(
    (room.width - 2 * MARGIN) / Math.max(width - 1, 1),
    (room.height - 2 * MARGIN) / Math.max(height - 1, 1),
    3 * MARK_RADIUS,
  );
  const left = (room.width - pitch * (width - 1)) / 2;
  const top = (room.height - pitch * (height - 1)) / 2;
  const leds = ledPlaces(size, wiring).map(
    ({ x, y }): Place => [left + pitch * x, top + pitch * y],
  );

  context.lineWidth = Math.min(2, Math.max(pitch / 5, 0.75));
  context.strokeStyle = WIRE;
  context.lineJoin = 'round';
  const lineLength = wiring.includes('Horiz') ? width : height;
  // An odd number: of lines that turn, both directions are seen.
  const linesPerArrow = Math.ceil(ROOM_FOR_ARROW / pitch) | 1;
  for (let first = 0; first < leds.length; first += lineLength) {
    const line = leds.slice(first, first + lineLength);
    context.globalAlpha = 1;
    strokeAlong(context, line);
    if (lineLength > 1 && (first / lineLength) % linesPerArrow === 0) paintArrow(context, line);
    context.globalAlpha = 0.4;
    // The fainter step from the last LED of this line to the first of the next. After the last
    // line only one point is left, which draws nothing.
    strokeAlong(context, leds.slice(first + lineLength - 1, first + lineLength + 1));
  }
  context.globalAlpha = 1;

  context.fillStyle = LED;
  const radius = Math.min(3, Math.max(pitch / 5, 0.6));
  context.beginPath();
  for (const [x, y] of leds) {
    // Without this, `arc` would join each dot to the one before it, and the fill would cover what
    // lies between.
    context.moveTo(x + radius, y);
    context.arc(x, y, radius, 0, 2 * Math.PI);
  }
  context.fill();
  if (leds.length > 1) paintMark(context, leds.at(-1) as Place, String(leds.length));
  // Painted last, so that the 1 stays readable where both marks overlap.
  paintMark(context, leds[0] as Place, '1');
}

function strokeAlong(context: Context, points: readonly Place[]): void {
  context.beginPath();
  for (const [x, y] of points) context.lineTo(x, y);
  context.stroke();
}

/** In the middle of a line, which way it leads. */
function paintArrow(context: Context, line: readonly Place[]): void {
  const [fromX, fromY] = line[0] as Place;
  const [toX, toY] = line.at(-1) as Place;
  const length = Math.hypot(toX - fromX, toY - fromY);
  const across = ((toX - fromX) / length) * ARROW_SIDE;
  const down = ((toY - fromY) / length) * ARROW_SIDE;
  // The tip lies half an arrow beyond the middle, which centres the arrow there.
  const x = (fromX + toX) / 2 + across / 2;
  const y = (fromY + toY) / 2 + down / 2;
  strokeAlong(context, [
    [x - across - down, y - down + across],
    [x, y],
    [x - across + down, y - down - across],
  ]);
}

function paintMark(context: Context, [x, y]: Place, text: string): void {
  // Three digits get 10 pixels and four 7.5, to fit into the mark.
  context.font = `600 ${Math.min(11, 30 / text.length)}px system-ui, sans-serif`;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = WIRE;
  context.beginPath();
  context.arc(x, y, MARK_RADIUS, 0, 2 * Math.PI);
  context.fill();
  context.fillStyle = MARK_TEXT;
  context.fillText(text, x, y + 0.5);
}
