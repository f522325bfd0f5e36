import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pikseli`,
  totalPixelsCannotExceed: (max) => `Całkowita liczba pikseli nie może przekroczyć ${max}.`,
};
