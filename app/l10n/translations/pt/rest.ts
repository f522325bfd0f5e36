/*
 * Portuguese pixel texts, with the number inserted as passed.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `O número total de pixels não pode exceder ${max}.`,
};
