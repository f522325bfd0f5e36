/*
 * European Portuguese wording for general buttons and progress labels; running actions use "A"
 * with the infinitive, as in "A guardar…".
 */
import type { common as english } from '../../en/common';

export const common: Partial<typeof english> = {
  delete: 'Eliminar',
  gotIt: 'Percebi',
  loading: 'A carregar',
  next: 'Seguinte',
  processing: 'A processar…',
  refreshing: 'A atualizar',
  rename: 'Mudar nome',
  save: 'Guardar',
  saved: 'Guardado',
  saving: 'A guardar…',
  settings: 'Definições',
  skip: 'Ignorar',
  retry: 'Tentar novamente',
};
