/*
 * Supplies two Polish pixel texts, each with a number filled in.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pikseli`,
  totalPixelsCannotExceed: (max) => `Całkowita liczba pikseli nie może przekroczyć ${max}.`,
};
