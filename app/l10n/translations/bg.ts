/*
 * Gives the Bulgarian label for a number of pixels.
 */
import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} пиксела`,
};
