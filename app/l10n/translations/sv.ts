/*
 * Words the pixel count and its upper limit in Swedish.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixlar`,
  totalPixelsCannotExceed: (max) => `Det totala antalet pixlar får inte överstiga ${max}.`,
};
