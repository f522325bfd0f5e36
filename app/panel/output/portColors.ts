import { portCellMap } from '../layouts/cells';
import type { LayoutDiagram } from '../layouts/LayoutDiagram';

/** Red, green and blue. */
export const BYTES_OF_LED = 3;

/** How many outputs a recording can be for. */
export const PORT_COUNT = 8;

/** How many LEDs hang on each output. */
export function ledCounts(diagram: LayoutDiagram, portCount = PORT_COUNT): number[] {
  const cells = portCellMap(diagram);
  return Array.from({ length: portCount }, (_, port) => cells.get(port)?.length ?? 0);
}

/** What the LEDs of an output show of a frame, in the order of the wire. Those beside the canvas stay dark. */
export function portColors(pixels: Uint8Array, cells: readonly number[]): Uint8Array {
  const colors = new Uint8Array(cells.length * BYTES_OF_LED);
  let at = 0;
  for (const cell of cells) {
    if (cell >= 0) {
      const from = cell * BYTES_OF_LED;
      colors[at] = pixels[from] as number;
      colors[at + 1] = pixels[from + 1] as number;
      colors[at + 2] = pixels[from + 2] as number;
    }
    at += BYTES_OF_LED;
  }
  return colors;
}
