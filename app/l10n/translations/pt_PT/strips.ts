/*
 * Six fixed European Portuguese texts on segments, effects, wiring and music layout, worded
 * exactly as in tarnel.ts.
 */
import type { strips as english } from '../../en/strips';

export const strips: Partial<typeof english> = {
  canBeModifiedLaterInSettings: 'Pode mudar isto mais tarde nas Definições',
  confirmDeleteSelectedEffects: 'Quer mesmo eliminar os efeitos selecionados?',
  deleteSegment: 'Eliminar segmento',
  musicLayout: 'Esquema para música',
  selectedEffectsDeleted: 'Efeitos selecionados eliminados',
  wiring: 'Cablagem',
};
