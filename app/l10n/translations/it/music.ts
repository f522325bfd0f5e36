/*
 * Provides the Italian texts for effects that follow sound: choosing the source, granting
 * microphone access, and playing tracks from a playlist. Microphone problems have separate texts
 * for permission, a missing or unplugged device and an insecure page, since each needs a different
 * remedy. The track total is the one text here that uses the plural helper.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * One Italian helper for the module; it receives the number and both wordings.
 */
const plural = pluralRules('it');

export const music: Partial<typeof english> = {
  adapter: 'Adattatore',
  addMusicFiles: 'Aggiungi musica da questo telefono',
  allowMicrophoneHint: 'Consenti il microfono per questa pagina, poi riprova.',
  // Explains why the microphone is wanted, while micPermissionForRhythmEffects says where to allow
  // it.
  appNeedsMicrophonePermission: (appName) =>
    `${appName} ha bisogno del microfono perché gli effetti luce seguano i suoni intorno a te.`,
  audio: 'Audio',
  chooseTracks: 'Scegli brani',
  featureNotSupportedInCloudControl: 'Questa funzione non è disponibile tramite il cloud',
  frequency: 'Frequenza',
  inBuiltMicrophone: 'Microfono integrato',
  listLoop: 'Ripeti elenco',
  micAccessNotEnabled: 'Accesso al microfono disattivato',
  // The app name is part of a settings path, so it should match the name the phone shows there.
  micPermissionForRhythmEffects: (appName) =>
    `Perché gli effetti luce seguano il microfono, consentilo in “Impostazioni > App > ${appName} > Autorizzazioni”.`,
  microphoneLost: 'Il microfono è stato scollegato',
  microphoneMissing: 'Nessun microfono trovato',
  microphoneNeedsSecurePage: 'I browser consentono il microfono solo su pagine sicure',
  musicIsSilent: 'Adesso c’è silenzio',
  musicPlayer: 'Lettore musicale',
  myPlaylist: 'La mia playlist',
  nextTrack: 'Brano successivo',
  openSecurePage: 'Apri in modo sicuro',
  pauseMusic: 'Pausa',
  phoneMicrophone: 'Microfono del telefono',
  playlistNeedsATrack: 'Nella playlist deve restare almeno un brano',
  playlistNotSaved: 'Impossibile salvare la playlist',
  playMusic: 'Riproduci',
  previousTrack: 'Brano precedente',
  singleLoop: 'Ripeti brano',
  // For 1 the result is "1 brano in totale", for 12 it is "12 brani in totale".
  songsInTotal: (count) =>
    plural(count, { one: '1 brano in totale', other: `${count} brani in totale` }),
  soundSource: 'Sorgente audio',
  soundTooSlow: 'La connessione a questa luce è troppo lenta per l’audio del telefono',
  strip: 'Striscia',
  // The quotation marks are added here, so the track name must arrive without them.
  trackNotPlayable: (name) => `Impossibile riprodurre “${name}”`,
  unknownArtist: 'Artista sconosciuto',
  unknownTrack: 'Titolo sconosciuto',
  usingMicToTriggerMusicEffect: 'Il microfono guida gli effetti musicali',
};
