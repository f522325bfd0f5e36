/*
 * Thai texts for pixel and frame counts, worded exactly as in th/rest.ts.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} พิกเซล`,
  totalPixelsCannotExceed: (max) => `จำนวนพิกเซลทั้งหมดต้องไม่เกิน ${max}`,
  framesCount: ({ count, detail }) => `${count} เฟรม, ${detail}`,
};
