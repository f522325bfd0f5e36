/*
 * European Portuguese texts for the music player, its playlist and microphone access. The app's
 * name and track names arrive as arguments, so neither is written into these strings.
 */
import type { music as english } from '../../en/music';

export const music: Partial<typeof english> = {
  addMusicFiles: 'Adicionar música do telemóvel',
  allowMicrophoneHint: 'Permita o microfone nesta página e tente novamente.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} precisa da permissão “Microfone” para captar o som à volta e mover as luzes no momento.`,
  // The name is one step of a settings path, so it has to match what the phone lists under Apps.
  micPermissionForRhythmEffects: (appName) =>
    `Para usar os efeitos de ritmo com o microfone, permita o acesso em “Definições > Apps > ${appName} > Permissões”.`,
  musicIsSilent: 'Agora está tudo em silêncio',
  musicPlayer: 'Leitor de música',
  nextTrack: 'Música seguinte',
  pauseMusic: 'Pausa',
  phoneMicrophone: 'Microfone do telemóvel',
  playlistNeedsATrack: 'Pelo menos uma música tem de ficar na lista',
  playlistNotSaved: 'Não foi possível guardar a lista',
  playMusic: 'Reproduzir',
  soundTooSlow: 'A ligação a esta luz é demasiado lenta para o som do telemóvel',
  // Curly quotes set the track name apart from the sentence.
  trackNotPlayable: (name) => `Não é possível reproduzir “${name}”`,
  myPlaylist: 'A minha lista',
};
