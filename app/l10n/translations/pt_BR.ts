/*
 * Brazilian Portuguese wording for the link to the settings.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  goToSettings: 'Ir para Configurações',
};
