/*
 * Vietnamese pixel texts, each a function that places a number: 60 gives “60 pixel”.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixel`,
  totalPixelsCannotExceed: (max) => `Tổng số pixel không được vượt quá ${max}.`,
  pixelsValue: (value) => `${value} px`,
};
