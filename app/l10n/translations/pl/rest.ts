/*
 * Polish pixel texts; both functions insert the number they receive unchanged.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pikseli`,
  totalPixelsCannotExceed: (max) => `Całkowita liczba pikseli nie może przekroczyć ${max}.`,
};
