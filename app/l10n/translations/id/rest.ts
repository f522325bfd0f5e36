/*
 * Indonesian texts for pixel counts and their upper limit.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  // No plural form is needed: 1 gives "1 piksel", 60 gives "60 piksel".
  pixelCountLabel: (count) => `${count} piksel`,
  totalPixelsCannotExceed: (max) => `Jumlah total piksel tidak boleh melebihi ${max}.`,
};
