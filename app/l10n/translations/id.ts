/*
 * Supplies two Indonesian pixel messages under the Translation type.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} piksel`,
  totalPixelsCannotExceed: (max) => `Jumlah total piksel tidak boleh melebihi ${max}.`,
};
