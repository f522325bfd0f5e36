import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `Het totale aantal pixels mag niet meer dan ${max} bedragen.`,
  exitTheName: (name) => `${name} verlaten?`,
  frames: 'Frames',
};
