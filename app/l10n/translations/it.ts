import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixel`,
  totalPixelsCannotExceed: (max) => `Il numero totale di pixel non può superare ${max}.`,
};
