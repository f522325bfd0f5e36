/*
 * Turns the settings of a matrix into a paint function that draws 13 columns of rounded pixels on
 * a canvas. The heights are fixed tables, so the same settings and size give the same picture.
 * Each column gets its lit pixels first, colored from the gradient, then its floating dot, or two
 * dots when it is centered.
 */
import { type Argb, BLACK, cssColor, gradientColor } from '../../../../base/color';
import type { Paint } from '../../../../common/canvas/CanvasView';
import type { GradientAxis } from '../../../../device/enumerations';

export type Anchor = 'bottom' | 'center' | 'top';

export interface Columns {
  /** None where they are dark. */
  colors: readonly Argb[];
  axis: GradientAxis;
  dotColor: Argb;
  anchor: Anchor;
}

/** How high some music stands in each column, and how far above it its dot floats. */
const standing = {
  heights: [12, 14, 18, 28, 24, 19, 14, 9, 16, 21, 15, 9, 7],
  gaps: [7, 3, 5, 2, 3, 5, 7, 6, 5, 5, 3, 4, 3],
};
/**
 * The counts are odd, so centered columns share one grid of rows. With a gap and a dot on both
 * sides, the tallest takes 23 + 2 * 3 = 29 of the 31 rows.
 */
const centered = {
  heights: [7, 9, 13, 23, 19, 15, 11, 5, 13, 17, 11, 5, 3],
  gaps: [5, 2, 3, 2, 2, 3, 2, 6, 5, 2, 3, 4, 3],
};

/**
 * The tallest standing column has its dot at row 28 + 2 = 30, the last one counted from 0.
 */
const ROWS = 31;
const COLUMN_GAP = 7;
const ROW_GAP = 2.3;

/** A still picture of what a matrix does with music. */
export const paintColumns =
  ({ colors, axis, dotColor, anchor }: Columns): Paint =>
  (context, { width, height }) => {
    const { heights, gaps } = anchor === 'center' ? centered : standing;
    const last = heights.length - 1;
    // Twelve gaps of 7 take 84, so a width of 344 leaves 20 for each of 13 columns.
    const pixelWidth = (width - last * COLUMN_GAP) / heights.length;
    const pixelHeight = (height - (ROWS - 1) * ROW_GAP) / ROWS;
    const pitch = pixelHeight + ROW_GAP;
    // Three colors lie at 0, 0.5 and 1. The lower bound of 1 keeps a single color at 0 instead of
    // dividing 0 by 0.
    const stops = colors.map((color, index) => ({
      color,
      position: index / Math.max(colors.length - 1, 1),
    }));
    const draw = (column: number, top: number, color: Argb) => {
      context.fillStyle = cssColor(color);
      context.beginPath();
      context.roundRect(column * (pixelWidth + COLUMN_GAP), top, pixelWidth, pixelHeight, 1.6);
      context.fill();
    };
    heights.forEach((count, column) => {
      const gap = gaps[column] ?? 0;
      // The last pixel has no gap below it, so one gap is given back before halving.
      const first = anchor === 'center' ? (height - count * pitch + ROW_GAP) / 2 : 0;
      // Row 0 is the lowest pixel for columns that stand at the bottom, and the highest for the
      // others.
      const topOf = (row: number) =>
        anchor === 'bottom' ? height - row * pitch - pixelHeight : first + row * pitch;
      // Without colors nothing is lit, but the dots below are still drawn.
      for (let row = 0; row < count && stops.length > 0; row += 1) {
        // Along the column, the gradient is stretched to its own height, so short columns reach
        // the last color too. No count is below 3, so the divisor is not 0.
        const share = axis === 'horizontal' ? column / last : row / (count - 1);
        draw(column, topOf(row), gradientColor(stops, share));
      }
      // A black dot counts as no dot. This leaves only the callback of this column.
      if (dotColor === BLACK) return;
      draw(column, topOf(count + gap), dotColor);
      // Row -gap - 1 leaves as many empty rows above the block as row count + gap leaves below it.
      if (anchor === 'center') draw(column, topOf(-gap - 1), dotColor);
    });
  };
