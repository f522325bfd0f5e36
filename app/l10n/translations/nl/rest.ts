/*
 * Supplies a handful of Dutch texts checked against RestTexts, three of them built around a value.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `Het totale aantal pixels mag niet meer dan ${max} bedragen.`,
  exitTheName: (name) => `${name} verlaten?`,
  frames: 'Frames',
};
