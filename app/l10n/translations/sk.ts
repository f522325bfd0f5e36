/*
 * Gives the Slovak texts for a pixel count and its limit.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixelov`,
  totalPixelsCannotExceed: (max) => `Celkový počet pixelov nesmie presiahnuť ${max}.`,
};
