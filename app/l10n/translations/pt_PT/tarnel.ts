import type { tarnel as english } from '../../en/tarnel';

export const tarnel: Partial<typeof english> = {
  canBeModifiedLaterInSettings: 'Pode mudar isto mais tarde nas Definições',
  confirmDeleteSelectedEffects: 'Quer mesmo eliminar os efeitos selecionados?',
  deleteSegment: 'Eliminar segmento',
  matrixMusicSetting: 'Definições de música da matriz',
  musicLayout: 'Esquema para música',
  selectedEffectsDeleted: 'Efeitos selecionados eliminados',
  stripMusicSetting: 'Definições de música da fita',
  wiring: 'Cablagem',
};
