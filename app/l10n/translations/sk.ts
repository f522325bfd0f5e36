import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixelov`,
  totalPixelsCannotExceed: (max) => `Celkový počet pixelov nesmie presiahnuť ${max}.`,
};
