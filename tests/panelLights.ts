import type { Page } from 'playwright-core';
import { ledPlaces } from '../app/panel/layouts/cells';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { touchable } from './touchable';

/** As `layOutPanel` makes it. */
export const panel = { width: 32, height: 16 };
const places = ledPlaces(panel, 'ltHorizBow');

/** Colors row by row, of a wire that begins at the top left and turns at each end. */
export function fromWire(wire: Uint8Array | undefined): number[][] {
  const cells: number[][] = [];
  places.forEach(({ x, y }, led) => {
    cells[y * panel.width + x] = [...(wire?.subarray(led * 3, led * 3 + 3) ?? [])];
  });
  return cells;
}

/** What a node shows now on its first output. */
export const shownByNode = ({ memory }: VirtualController) => fromWire(memory.outputs.get(0));

/** Colors as a matrix gets them, row by row. */
export const fromFrame = (frame: Uint8Array): number[][] =>
  places.map((_, cell) => [...frame.subarray(cell * 3, cell * 3 + 3)]);

/** A matrix gets a whole effect: the last frame of the one that it has got for a look. */
export const shownByMatrix = ({ memory }: VirtualController) =>
  fromFrame(memory.previewed?.slice(-3 * places.length) ?? new Uint8Array());

/**
 * What the page shows of each LED, looked up in its middle. Taken from the canvas itself, for whoever wants
 * to see each frame: a screenshot takes longer than most are there.
 */
export function shownOn(page: Page, name: string): Promise<number[][]> {
  const picture = page.getByRole('img', { name, exact: true }).and(touchable(page));
  return picture.locator('canvas').evaluate((canvas: HTMLCanvasElement, { width, height }) => {
    const context = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d');
    context?.drawImage(canvas, 0, 0);
    const colors = context?.getImageData(0, 0, canvas.width, canvas.height).data;
    const pitch = Math.floor(Math.min(canvas.width / (width + 1), canvas.height / (height + 1)));
    const left = Math.round((canvas.width - width * pitch) / 2);
    const top = Math.round((canvas.height - height * pitch) / 2);
    return Array.from({ length: width * height }, (_, cell) => {
      const x = left + Math.floor(((cell % width) + 0.5) * pitch);
      const y = top + Math.floor((Math.floor(cell / width) + 0.5) * pitch);
      const at = 4 * (y * canvas.width + x);
      return [...(colors?.subarray(at, at + 3) ?? [])];
    });
  }, panel);
}

/** An LED that is off is seen as a gray dot, and a dark one brighter than it is: from 60 instead of 0. */
export function asDot(color: readonly number[]): number[] {
  const strongest = Math.max(...color);
  const seen = strongest > 0 && strongest < 110 ? 60 + (strongest * 50) / 110 : strongest;
  return color.map((level) => Math.max(34, Math.round((level * seen) / (strongest || 1))));
}

export const asDots = (cells: number[][]) => cells.map(asDot);
