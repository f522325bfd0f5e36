/*
 * European Portuguese texts for scenes, playlists and panel settings, fixed except for three that
 * insert a scene. The asterisks in rgbSequenceUnsureHint are part of its value.
 */
import type { matrix as english } from '../../en/matrix';

export const matrix: Partial<typeof english> = {
  artNetSettings: 'Definições Art-Net',
  cannotEditPlayingPlaylist: 'Não é possível editar a lista que está a ser reproduzida',
  deleteScene: 'Eliminar a cena?',
  deleteScenePlaylist: 'Eliminar a lista de cenas?',
  devicePassword: 'Palavra-passe do dispositivo',
  formattingMicroSdCard: 'A formatar o cartão microSD',
  formattingProgress: 'A formatar…',
  // The scene sits between fixed words, so it must read well before a comma.
  missingScene: (scene) => `Cena ${scene}, que já não existe`,
  noSceneHint: 'O que gravar neste controlador aparece aqui.',
  playLessOften: (scene) => `Reproduzir ${scene} menos vezes`,
  playMoreOften: (scene) => `Reproduzir ${scene} mais vezes`,
  renameScenePlaylist: 'Mudar nome da lista de cenas',
  rgbSequenceUnsureHint:
    'Se não souber a ordem RGB do painel de LED, pode *calibrá-la manualmente*.',
  switchOperatingMode: 'Mudar modo de funcionamento',
};
