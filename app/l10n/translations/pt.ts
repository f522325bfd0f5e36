/*
 * Portuguese base texts: one fixed label and two pixel messages built from a number.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  goToSettings: 'Ir para as configurações',
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `O número total de pixels não pode exceder ${max}.`,
};
