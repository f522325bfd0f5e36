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

/** What the page shows of each LED, looked up in its middle. */
export async function shownOn(page: Page, name: string): Promise<number[][]> {
  const picture = page.getByRole('img', { name, exact: true }).and(touchable(page));
  const image = (await picture.screenshot()).toString('base64');
  return page.evaluate(
    async ({ image, width, height }) => {
      const bytes = Uint8Array.from(atob(image), (letter) => letter.charCodeAt(0));
      const bitmap = await createImageBitmap(new Blob([bytes]));
      const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d');
      context?.drawImage(bitmap, 0, 0);
      const pitch = Math.floor(Math.min(bitmap.width / (width + 1), bitmap.height / (height + 1)));
      const left = Math.round((bitmap.width - width * pitch) / 2);
      const top = Math.round((bitmap.height - height * pitch) / 2);
      return Array.from({ length: width * height }, (_, cell) => {
        const x = left + Math.floor(((cell % width) + 0.5) * pitch);
        const y = top + Math.floor((Math.floor(cell / width) + 0.5) * pitch);
        return [...(context?.getImageData(x, y, 1, 1).data.subarray(0, 3) ?? [])];
      });
    },
    { image, ...panel },
  );
}

/** LEDs that are off are seen as gray dots. */
export const asDots = (cells: number[][]) =>
  cells.map((color) => color.map((level) => Math.max(34, level)));
