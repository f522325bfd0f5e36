/*
 * Repeats the wording of strips.ts under another English table's type, so a shared change must be
 * made twice.
 */
import type { tarnel as english } from '../../en/tarnel';

export const tarnel: Partial<typeof english> = {
  canBeModifiedLaterInSettings: 'Pode mudar isto mais tarde nas Definições',
  confirmDeleteSelectedEffects: 'Quer mesmo eliminar os efeitos selecionados?',
  deleteSegment: 'Eliminar segmento',
  musicLayout: 'Esquema para música',
  selectedEffectsDeleted: 'Efeitos selecionados eliminados',
  wiring: 'Cablagem',
};
