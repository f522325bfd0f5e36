/*
 * Supplies two Ukrainian pixel texts, a count label and an upper-limit message.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} пікселів`,
  totalPixelsCannotExceed: (max) => `Загальна кількість пікселів не може перевищувати ${max}.`,
};
