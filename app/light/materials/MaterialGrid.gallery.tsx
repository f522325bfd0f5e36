/*
 * Shows the material grid in the gallery for a square, a wide and a tall panel; choosing does
 * nothing there.
 */
import type { GalleryEntry } from '../../common/gallery/GalleryEntry';
import { MaterialGrid } from './MaterialGrid';

const gridFor = (width: number, height: number) => () => (
  <MaterialGrid panel={{ width, height }} onChoose={() => undefined} />
);

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Materials',
  states: { Square: gridFor(16, 16), Wide: gridFor(32, 8), Tall: gridFor(8, 32) },
};
