import type { Argb } from '../../base/color';
import type { StripDrawing } from './StripDrawing';

/** The whole strip in one color. */
export const plainDrawing = (color: Argb): StripDrawing => ({
  pixels: [color],
  marks: [],
  partOf: () => undefined,
  markAt: () => -1,
  setColor: () => undefined,
});
