/*
 * European Portuguese texts for channels, groups, scenes and car signals.
 */
import type { channelLighting as english } from '../../en/channelLighting';

/**
 * The limits of 7 colours and 10 groups are typed into the sentences, so they need changing by
 * hand.
 */
export const channelLighting: Partial<typeof english> = {
  backCar: 'Marcha-atrás',
  brake: 'Travão',
  onlyAddUpToSevenColors: 'Pode adicionar no máximo 7 cores!',
  onlyAddUpToTenGroups: 'Pode adicionar no máximo 10 grupos!',
  pressAndSlideToAdjustParameter: 'Prima e deslize para ajustar.',
  renameGroup: 'Mudar nome do grupo',
  saveEffectsToScene: 'Guardar numa cena',
  scenesLoop: 'Cenas em ciclo',
  renameChannel: 'Mudar nome do canal',
  renameScene: 'Mudar nome da cena',
  renameTrigger: 'Mudar nome do sinal',
};
