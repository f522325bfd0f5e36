/*
 * Romanian texts for the music player, its playlist, and microphone access for sound-driven
 * effects. Only the song total goes through the plural selector; app and track names are inserted
 * as given.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * Created at module load, so each call of songsInTotal reuses the same selector.
 */
const plural = pluralRules('ro');

export const music: Partial<typeof english> = {
  adapter: 'Adaptor',
  addMusicFiles: 'Adaugă muzică din telefon',
  allowMicrophoneHint: 'Permite microfonul pentru această pagină, apoi încearcă din nou.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} are nevoie de microfon pentru ca efectele de lumină să urmeze sunetele din jurul tău.`,
  audio: 'Audio',
  chooseTracks: 'Alege melodii',
  featureNotSupportedInCloudControl: 'Funcția nu este disponibilă prin cloud',
  frequency: 'Frecvență',
  inBuiltMicrophone: 'Microfon încorporat',
  listLoop: 'Repetă lista',
  micAccessNotEnabled: 'Fără acces la microfon',
  // The ">" signs separate the steps of a settings path, with the app name as the third step.
  micPermissionForRhythmEffects: (appName) =>
    `Pentru efectele de ritm prin microfon, permite microfonul în „Setări > Aplicații > ${appName} > Permisiuni”.`,
  microphoneLost: 'Microfonul a fost deconectat',
  microphoneMissing: 'Nu s-a găsit niciun microfon',
  microphoneNeedsSecurePage: 'Browserele permit microfonul doar pe pagini sigure',
  musicIsSilent: 'Acum este liniște',
  musicPlayer: 'Player de muzică',
  myPlaylist: 'Lista mea',
  nextTrack: 'Melodia următoare',
  openSecurePage: 'Deschide în siguranță',
  pauseMusic: 'Pauză',
  phoneMicrophone: 'Microfonul telefonului',
  playlistNeedsATrack: 'Cel puțin o melodie trebuie să rămână în listă',
  playlistNotSaved: 'Lista nu a putut fi salvată',
  playMusic: 'Redă',
  previousTrack: 'Melodia anterioară',
  singleLoop: 'Repetă melodia',
  // An empty list falls under "few" and reads "0 melodii în total". From there 1 gives "1
  // melodie", 19 gives "19 melodii" and 20 gives "20 de melodii"; at 101 the "de" disappears
  // again.
  songsInTotal: (count) =>
    plural(count, {
      one: '1 melodie în total',
      few: `${count} melodii în total`,
      other: `${count} de melodii în total`,
    }),
  soundSource: 'Sursă de sunet',
  soundTooSlow: 'Conexiunea cu această lumină este prea lentă pentru sunetul telefonului',
  strip: 'Bandă',
  // The quoted name keeps a title that is itself a phrase from running into the message.
  trackNotPlayable: (name) => `„${name}” nu poate fi redată`,
  unknownArtist: 'Artist necunoscut',
  unknownTrack: 'Titlu necunoscut',
  usingMicToTriggerMusicEffect: 'Microfonul comandă efectele muzicale',
};
