/*
 * Words two Slovak pixel texts, inserting the given number without formatting.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixelov`,
  totalPixelsCannotExceed: (max) => `Celkový počet pixelov nesmie presiahnuť ${max}.`,
};
