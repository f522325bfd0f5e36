/*
 * Italian wording for a pixel count and its limit, typed against RestTexts.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixel`,
  totalPixelsCannotExceed: (max) => `Il numero totale di pixel non può superare ${max}.`,
};
