/*
 * Supplies the Greek label for a number of pixels.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  // "pixel" doesn't inflect in Greek: 1 pixel, 60 pixel.
  pixelCountLabel: (count) => `${count} pixel`,
};
