/*
 * Paints a layout as a small picture on a black ground, scaled to fit and centred in the room it
 * gets. `LayoutPreview` works out the scale and moves the origin, so the two painters below can
 * count from the layout's own corner. Layouts made of panels get dots and guide lines; drawn ones
 * get circles, or dots where circles would be too small.
 */
import { useMemo } from 'react';
import { clamp } from '../../base/interpolation';
import { CanvasView } from '../../common/canvas/CanvasView';
import type { CanvasSize } from '../../common/canvas/Drawing';
import type {
  DxfLayoutDiagram,
  LayoutDiagram,
  LedPanelLayoutDiagram,
} from '../../panel/layouts/LayoutDiagram';
import { colorOfPort } from './ports';

const GUIDE = 'rgb(255 255 255 / 54%)';
const EDGE = '#9e9e9e';
/** Of an LED on a panel, in cells. */
const DOT_RADIUS = 0.4;
/** Smaller circles would be blots: they are filled, and so large that a few of them are still seen. */
const SMALLEST_CIRCLE = 1;
/**
 * Dots shrink as LEDs get more crowded, within 0.5 to 2. In a room of 100 × 100, 100 LEDs give
 * 0.12 × 10 = 1.2, and 400 give 0.6.
 */
const dotRadius = (room: CanvasSize, count: number) =>
  clamp(0.12 * Math.sqrt((room.width * room.height) / count), 0.5, 2);

type Context = CanvasRenderingContext2D;

/** A small picture of a layout. */
export function LayoutPreview({ layout }: { layout: LayoutDiagram }) {
  // The function stays the same until the layout changes, so a render of the parent alone hands
  // the canvas nothing new to paint.
  const paint = useMemo(
    () => (context: Context, room: CanvasSize) => {
      // The tighter side decides: 32 × 16 cells in a room of 64 × 64 get scale 2, not 4, and the
      // picture of 64 × 32 is moved down by 16.
      const scale = Math.min(room.width / layout.width, room.height / layout.height);
      const size = { width: layout.width * scale, height: layout.height * scale };
      context.translate((room.width - size.width) / 2, (room.height - size.height) / 2);
      context.fillStyle = '#000000';
      context.fillRect(0, 0, size.width, size.height);
      if (layout.kind === 'dxf') paintLeds(context, layout, scale, size);
      else paintPanels(context, layout, scale, size);
    },
    [layout],
  );
  return <CanvasView paint={paint} />;
}

function paintPanels(
  context: Context,
  { ledPanels }: LedPanelLayoutDiagram,
  scale: number,
  { width, height }: CanvasSize,
): void {
  context.lineWidth = 0.5;
  context.strokeStyle = GUIDE;
  context.beginPath();
  for (const share of [1 / 3, 2 / 3]) {
    context.moveTo(width * share, 0);
    context.lineTo(width * share, height);
    context.moveTo(0, height * share);
    context.lineTo(width, height * share);
  }
  context.stroke();
  for (const { groupId, topLeft, ...panel } of ledPanels) {
    context.fillStyle = colorOfPort(groupId);
    context.beginPath();
    for (let led = 0; led < panel.width * panel.height; led += 1) {
      // LEDs are counted row by row, and half a cell leads to the centre. In a panel 4 wide, LED 6
      // is in column 2 of row 1.
      const x = (topLeft.x + (led % panel.width) + 0.5) * scale;
      const y = (topLeft.y + Math.floor(led / panel.width) + 0.5) * scale;
      // Starts a new piece of the path. Without it, `arc` would draw a line from the dot before,
      // and the fill would join them.
      context.moveTo(x, y);
      context.arc(x, y, DOT_RADIUS * scale, 0, 2 * Math.PI);
    }
    context.fill();
  }
  context.lineWidth = 1;
  context.strokeStyle = EDGE;
  // Half a pixel inwards, so that the line of width 1 lies wholly within the picture.
  context.strokeRect(0.5, 0.5, width - 1, height - 1);
}

/** The first LED of each output is filled: there its wire begins. */
function paintLeds(
  context: Context,
  { ports, ledPixelRadius }: DxfLayoutDiagram,
  scale: number,
  size: CanvasSize,
): void {
  const count = ports.reduce((sum, { pixels }) => sum + pixels.length, 0);
  // Less half the line's width, so that the stroke ends at the LED's real edge. A radius of 0.5
  // cells gives 1.5 at scale 4, but 0.5 at scale 2, which is too small for a circle.
  const ownRadius = ledPixelRadius * scale - 0.5;
  const hasCircles = ownRadius >= SMALLEST_CIRCLE;
  const radius = hasCircles ? ownRadius : dotRadius(size, count);
  context.lineWidth = 1;
  for (const { portNo, pixels } of ports) {
    context.strokeStyle = colorOfPort(portNo);
    context.fillStyle = colorOfPort(portNo);
    for (const [led, { location }] of pixels.entries()) {
      // The outermost would be cut in half.
      const x = clamp(location.x * scale, radius, size.width - radius);
      const y = clamp(location.y * scale, radius, size.height - radius);
      context.beginPath();
      context.arc(x, y, radius, 0, 2 * Math.PI);
      if (led === 0 || !hasCircles) context.fill();
      else context.stroke();
    }
  }
}
