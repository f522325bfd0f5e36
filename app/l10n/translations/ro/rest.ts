/*
 * Gives the Romanian wording for pixel counts, the pixel limit and file-type hints.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixeli`,
  totalPixelsCannotExceed: (max) => `Numărul total de pixeli nu poate depăși ${max}.`,
  mp4AviEtc: 'MP4, AVI etc.',
  pngJpgEtc: 'PNG, JPG etc.',
};
