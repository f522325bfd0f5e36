import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} piksel`,
  totalPixelsCannotExceed: (max) => `Jumlah total piksel tidak boleh melebihi ${max}.`,
};
