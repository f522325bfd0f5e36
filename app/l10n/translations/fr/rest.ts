/*
 * Supplies the French wording for pixel counts, the pixel limit and a version.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `Le nombre total de pixels ne peut pas dépasser ${max}.`,
  versionWithNumber: (version) => `Version : ${version}`,
};
