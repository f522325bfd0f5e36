/*
 * Supplies three Ukrainian pixel texts, each putting the caller's value into a fixed sentence.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} пікселів`,
  totalPixelsCannotExceed: (max) => `Загальна кількість пікселів не може перевищувати ${max}.`,
  pixelsValue: (value) => `${value} пікс`,
};
