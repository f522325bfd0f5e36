/*
 * Thai pixel and frame count texts, with the same wording as translations/th.ts.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} พิกเซล`,
  totalPixelsCannotExceed: (max) => `จำนวนพิกเซลทั้งหมดต้องไม่เกิน ${max}`,
  // The detail follows the comma unchanged.
  framesCount: ({ count, detail }) => `${count} เฟรม, ${detail}`,
};
