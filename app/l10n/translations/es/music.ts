/*
 * Spanish wording for the music and microphone screens, kept as one table of fixed strings and
 * small functions that build a sentence around a value. The English table is imported as a type,
 * so it adds nothing at run time but lets the compiler check the keys and parameter types here.
 * The song count goes through plural rules set up for Spanish when the module loads.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

const plural = pluralRules('es');

/**
 * Partial lets a key be missing, so a reader of this table has to be ready for undefined. A key
 * that the English table lacks is still a compile error.
 */
export const music: Partial<typeof english> = {
  adapter: 'Adaptador',
  addMusicFiles: 'Añadir música del teléfono',
  allowMicrophoneHint: 'Permite el micrófono en esta página e inténtalo de nuevo.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} necesita el permiso “Micrófono” para captar el sonido del entorno y mover las luces al momento.`,
  audio: 'Audio',
  chooseTracks: 'Elegir canciones',
  featureNotSupportedInCloudControl: 'Esta función no está disponible al controlar desde la nube',
  frequency: 'Frecuencia',
  inBuiltMicrophone: 'Micrófono integrado',
  listLoop: 'Repetir lista',
  micAccessNotEnabled: 'Sin acceso al micrófono',
  // The sentence quotes a path through the phone's settings with appName as one of its steps, so
  // the name passed in has to be the one the phone lists there.
  micPermissionForRhythmEffects: (appName) =>
    `Para usar los efectos rítmicos con el micrófono, permite su uso en “Ajustes > Apps > ${appName} > Permisos”.`,
  microphoneLost: 'El micrófono se ha desconectado',
  microphoneMissing: 'No se encontró ningún micrófono',
  microphoneNeedsSecurePage: 'Los navegadores solo permiten el micrófono en páginas seguras',
  musicIsSilent: 'Ahora mismo hay silencio',
  musicPlayer: 'Reproductor de música',
  myPlaylist: 'Mi lista',
  nextTrack: 'Canción siguiente',
  openSecurePage: 'Abrir de forma segura',
  pauseMusic: 'Pausa',
  phoneMicrophone: 'Micrófono del teléfono',
  playlistNeedsATrack: 'En la lista debe quedar al menos una canción',
  playlistNotSaved: 'No se pudo guardar la lista',
  playMusic: 'Reproducir',
  previousTrack: 'Canción anterior',
  singleLoop: 'Repetir canción',
  // Both sentences are built before plural picks one. The singular can spell out its 1 because in
  // Spanish that form covers no other whole number: 1 gives "1 canción en total", 0 gives "0
  // canciones en total".
  songsInTotal: (count) =>
    plural(count, { one: '1 canción en total', other: `${count} canciones en total` }),
  soundSource: 'Fuente de sonido',
  soundTooSlow: 'La conexión con esta luz es demasiado lenta para el sonido del teléfono',
  strip: 'Tira',
  trackNotPlayable: (name) => `“${name}” no se puede reproducir`,
  unknownArtist: 'Artista desconocido',
  unknownTrack: 'Título desconocido',
  usingMicToTriggerMusicEffect: 'El micrófono mueve las luces al ritmo de la música',
};
