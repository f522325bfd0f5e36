/*
 * Swedish texts for playing tracks from a playlist and for letting light effects follow the
 * phone's sound or a microphone. The song total goes through a plural helper bound to Swedish; the
 * other functions insert their argument straight into the sentence.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * Created once when the module loads and reused by each call of songsInTotal.
 */
const plural = pluralRules('sv');

export const music: Partial<typeof english> = {
  adapter: 'Adapter',
  addMusicFiles: 'Lägg till musik från telefonen',
  allowMicrophoneHint: 'Tillåt mikrofonen för den här sidan och försök igen.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} behöver mikrofonen för att ljuseffekterna ska följa ljuden omkring dig.`,
  audio: 'Ljud',
  chooseTracks: 'Välj låtar',
  featureNotSupportedInCloudControl: 'Funktionen fungerar inte via molnet',
  frequency: 'Frekvens',
  inBuiltMicrophone: 'Inbyggd mikrofon',
  listLoop: 'Upprepa listan',
  micAccessNotEnabled: 'Ingen åtkomst till mikrofonen',
  // The quoted path is what the user follows in the phone's settings, so appName has to match the
  // name listed there under Appar.
  micPermissionForRhythmEffects: (appName) =>
    `Tillåt mikrofonen under ”Inställningar > Appar > ${appName} > Behörigheter” så att ljuseffekterna kan följa den.`,
  microphoneLost: 'Mikrofonen kopplades från',
  microphoneMissing: 'Ingen mikrofon hittades',
  microphoneNeedsSecurePage: 'Webbläsare tillåter bara mikrofonen på säkra sidor',
  musicIsSilent: 'Det är tyst just nu',
  musicPlayer: 'Musikspelare',
  myPlaylist: 'Min spellista',
  nextTrack: 'Nästa låt',
  openSecurePage: 'Öppna säkert',
  pauseMusic: 'Pausa',
  phoneMicrophone: 'Telefonens mikrofon',
  playlistNeedsATrack: 'Minst en låt måste vara kvar på spellistan',
  playlistNotSaved: 'Det gick inte att spara spellistan',
  playMusic: 'Spela',
  previousTrack: 'Föregående låt',
  singleLoop: 'Upprepa låten',
  // Both forms are built before plural is called. The one form has its 1 typed in, so it suits
  // only a count of 1; a count of 5 gives '5 låtar totalt'.
  songsInTotal: (count) => plural(count, { one: '1 låt totalt', other: `${count} låtar totalt` }),
  soundSource: 'Ljudkälla',
  soundTooSlow: 'Anslutningen till lampan är för långsam för telefonens ljud',
  strip: 'Slinga',
  trackNotPlayable: (name) => `Det går inte att spela ”${name}”`,
  unknownArtist: 'Okänd artist',
  unknownTrack: 'Okänd titel',
  usingMicToTriggerMusicEffect: 'Mikrofonen styr musikeffekterna',
};
