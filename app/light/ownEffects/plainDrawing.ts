import type { Argb } from '../../base/color';
import type { Drawing } from './Drawing';

/** The whole strip in one color. */
export const plainDrawing = (color: Argb): Drawing => ({
  pixels: [color],
  marks: [],
  partOf: () => undefined,
  markAt: () => -1,
  setColor: () => undefined,
});
