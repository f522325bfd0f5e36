/*
 * European Portuguese wording for the link to the settings.
 */
import type { Translation } from '../translations';

export const translation: Translation = {
  goToSettings: 'Ir para as Definições',
};
