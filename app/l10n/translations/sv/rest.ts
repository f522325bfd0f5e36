/*
 * Swedish pixel texts; framesCount is left out, which Partial allows.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixlar`,
  totalPixelsCannotExceed: (max) => `Det totala antalet pixlar får inte överstiga ${max}.`,
};
