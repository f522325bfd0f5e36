/*
 * A fixed sheet of LED rims, with a frame around the middle cell, lies over a small canvas with
 * one pixel for each cell. Lens gets both elements through the refs: it moves the glass and fills
 * the canvas, without a new render.
 */
import type { Ref } from 'react';
import { CanvasView } from '../../../common/canvas/CanvasView';
import type { CanvasSize, Context } from '../../../common/canvas/Drawing';
import board from '../DrawingBoard.module.css';
import { LENS_CELLS } from './Lens';
import styles from './LensGlass.module.css';
import { paintSheet } from './paintSheet';

interface LensGlassProps {
  glass: Ref<HTMLDivElement>;
  cells: Ref<HTMLCanvasElement>;
}

/** Only the few pixels of its cells change while it follows a finger. */
export const LensGlass = ({ glass, cells }: LensGlassProps) => (
  <div ref={glass} className={styles.lens}>
    <canvas ref={cells} width={LENS_CELLS} height={LENS_CELLS} className={board.cells} />
    <CanvasView paint={paintGlass} className={board.sheet} />
  </div>
);

function paintGlass(context: Context, size: CanvasSize): void {
  const cell = size.width / LENS_CELLS;
  paintSheet(context, size, { left: 0, top: 0, ...size }, cell);
  // In a glass 140 wide a cell is 20, so the frame starts at 60, after three whole cells.
  const middle = (size.width - cell) / 2;
  // The wide dark line comes first: the white one covers its middle and leaves a dark edge on both
  // sides, so that the frame shows on light and dark cells.
  for (const [width, color] of [
    [4, 'rgb(0 0 0 / 60%)'],
    [2, '#ffffff'],
  ] as const) {
    context.lineWidth = width;
    context.strokeStyle = color;
    context.strokeRect(middle, middle, cell, cell);
  }
}
