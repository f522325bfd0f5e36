/*
 * Supplies three Vietnamese pixel texts that put a value into a fixed sentence.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixel`,
  totalPixelsCannotExceed: (max) => `Tổng số pixel không được vượt quá ${max}.`,
  pixelsValue: (value) => `${value} px`,
};
