/*
 * Shows the hatched dot in five colors, each on a canvas in a box of 36 by 36 pixels.
 */
import { CanvasView, type Paint } from '../canvas/CanvasView';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { hatchedDot } from './hatchedDot';

function box(width: number, height: number, paint: Paint) {
  return (
    <div style={{ width, height }}>
      <CanvasView paint={paint} />
    </div>
  );
}

/**
 * Made once, so each dot keeps the same paint function from draw to draw. `map` also passes index
 * and array, which `hatchedDot` ignores.
 */
const dots = [0xffff3d6e, 0xffffd23d, 0xff2bffb1, 0xff2bbdff, 0xffffffff].map(hatchedDot);

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Painters',
  states: {
    hatchedDot: () => (
      <div style={{ display: 'flex', gap: 12 }}>
        {dots.map((paint, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the dots never change
          <div key={index}>{box(36, 36, paint)}</div>
        ))}
      </div>
    ),
  },
};
