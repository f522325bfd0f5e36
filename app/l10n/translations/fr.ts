import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `Le nombre total de pixels ne peut pas dépasser ${max}.`,
  devicesCount: (count) => `Appareils : ${count}`,
  versionWithNumber: (version) => `Version : ${version}`,
};
