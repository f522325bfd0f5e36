/*
 * Top-level Romanian texts, typed as Translation without Partial, so omitting a required key fails
 * to compile.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixeli`,
  totalPixelsCannotExceed: (max) => `Numărul total de pixeli nu poate depăși ${max}.`,
  mp4AviEtc: 'MP4, AVI etc.',
  pngJpgEtc: 'PNG, JPG etc.',
};
