/*
 * Turns the colors of a board into a frame of LEDs, and paints that on a canvas.
 */
import { useMemo } from 'react';
import { blueOf, greenOf, redOf } from '../../../base/color';
import { newFrame } from '../../../base/leds';
import { CanvasView } from '../../../common/canvas/CanvasView';
import type { CanvasSize, Context } from '../../../common/canvas/Drawing';
import { paintLeds } from '../../../common/leds/paintLeds';
import { boardPixels, type GraffitiBoard } from '../../../panel/animations/graffiti';

/** A drawing as its panel shows it. */
export function BoardPicture({ board }: { board: GraffitiBoard }) {
  // Made anew only for another board object: a change inside the same one wouldn't be seen.
  const paint = useMemo(() => {
    const frame = newFrame({ width: board.columns, height: board.rows });
    // Each LED takes three numbers, red, green and blue: cell 5 fills places 15 to 17.
    boardPixels(board).forEach((color, cell) => {
      frame.pixels.set([redOf(color), greenOf(color), blueOf(color)], cell * 3);
    });
    return (context: Context, size: CanvasSize) => paintLeds(context, size, frame);
  }, [board]);
  return <CanvasView paint={paint} />;
}
