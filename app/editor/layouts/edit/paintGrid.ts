/*
 * Paints the canvas of the layout editor: a black ground, the cell lines over it, then the axes
 * and the edge.
 */
import type { CanvasSize } from '../../../common/canvas/Drawing';
import type { Box } from '../../BoardView';

const LINE = 'rgb(255 255 255 / 32%)';
const AXIS = '#2196f3';
const EDGE = 'rgb(255 255 255 / 60%)';
/** Lines that are closer would make a gray board. */
const SMALLEST_CELL = 4;

/** The cells in sight, and the middle of the canvas. */
export function paintGrid(
  context: CanvasRenderingContext2D,
  area: CanvasSize,
  { left, top, width, height }: Box,
  cell: number,
): void {
  // Everything but the edge is cut to the part in sight, so a canvas zoomed far beyond the area
  // costs no extra lines.
  const right = Math.min(left + width, area.width);
  const bottom = Math.min(top + height, area.height);
  const start = { x: Math.max(left, 0), y: Math.max(top, 0) };
  const across = (y: number) => {
    context.moveTo(start.x, y);
    context.lineTo(right, y);
  };
  const down = (x: number) => {
    context.moveTo(x, start.y);
    context.lineTo(x, bottom);
  };

  context.fillStyle = '#000000';
  context.fillRect(start.x, start.y, right - start.x, bottom - start.y);
  if (cell >= SMALLEST_CELL) {
    context.beginPath();
    const firstIn = (from: number) => Math.max(Math.ceil(-from / cell), 1);
    for (let x = left + firstIn(left) * cell; x < right - 0.5; x += cell) down(x);
    for (let y = top + firstIn(top) * cell; y < bottom - 0.5; y += cell) across(y);
    context.lineWidth = 0.5;
    context.strokeStyle = LINE;
    context.stroke();
  }
  // Without a new path, this stroke would paint the cell lines again in the color of the axes.
  context.beginPath();
  across(top + height / 2);
  down(left + width / 2);
  context.lineWidth = 1;
  context.strokeStyle = AXIS;
  context.stroke();
  context.strokeStyle = EDGE;
  context.strokeRect(left + 0.5, top + 0.5, width - 1, height - 1);
}
