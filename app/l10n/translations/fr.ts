/*
 * French wording for pixel counts, a pixel limit, a device count and a version, each built around
 * one value.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `Le nombre total de pixels ne peut pas dépasser ${max}.`,
  // Putting the number after a colon avoids a plural choice: 1 and 5 both read correctly.
  devicesCount: (count) => `Appareils : ${count}`,
  versionWithNumber: (version) => `Version : ${version}`,
};
