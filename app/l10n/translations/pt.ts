import type { Translation } from '../translations';

export const translation: Translation = {
  goToSettings: 'Ir para as configurações',
  pixelCountLabel: (count) => `${count} pixels`,
  totalPixelsCannotExceed: (max) => `O número total de pixels não pode exceder ${max}.`,
};
