/*
 * A small Dutch translation object with pixel texts, a leave question and the frames label.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `Het totale aantal pixels mag niet meer dan ${max} bedragen.`,
  exitTheName: (name) => `${name} verlaten?`,
  frames: 'Frames',
};
