/*
 * Italian pixel texts; "pixel" stays the same in the plural, so no plural rule is needed.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixel`,
  totalPixelsCannotExceed: (max) => `Il numero totale di pixel non può superare ${max}.`,
};
