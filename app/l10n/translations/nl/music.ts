/*
 * Supplies the Dutch wording for the music player, the choice of sound source and the trouble a
 * microphone can give. A count passes through the shared plural helper, which picks between
 * ready-made sentences, while names are placed straight into the text. Nothing here changes after
 * the module has loaded.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * Bound to Dutch once at load and reused by every call; a copy of this file for another language
 * needs its own code here.
 */
const plural = pluralRules('nl');

export const music: Partial<typeof english> = {
  adapter: 'Adapter',
  addMusicFiles: 'Muziek van deze telefoon toevoegen',
  allowMicrophoneHint: 'Sta de microfoon toe voor deze pagina en probeer het opnieuw.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} heeft de microfoon nodig om de lichteffecten de geluiden om je heen te laten volgen.`,
  audio: 'Audio',
  chooseTracks: 'Nummers kiezen',
  featureNotSupportedInCloudControl: 'Dit werkt niet via de cloud',
  frequency: 'Frequentie',
  inBuiltMicrophone: 'Ingebouwde microfoon',
  listLoop: 'Lijst herhalen',
  micAccessNotEnabled: 'Geen toegang tot de microfoon',
  // The quoted path has to match the menu names on a Dutch phone, because the user follows it by
  // hand; only the app's name is filled in.
  micPermissionForRhythmEffects: (appName) =>
    `Wil je dat lichteffecten de microfoon volgen? Sta die toe via ‘Instellingen > Apps > ${appName} > Rechten’.`,
  microphoneLost: 'De microfoon is losgekoppeld',
  microphoneMissing: 'Geen microfoon gevonden',
  microphoneNeedsSecurePage: 'Browsers staan de microfoon alleen toe op beveiligde pagina’s',
  musicIsSilent: 'Het is nu stil',
  musicPlayer: 'Muziekspeler',
  myPlaylist: 'Mijn afspeellijst',
  nextTrack: 'Volgend nummer',
  openSecurePage: 'Beveiligd openen',
  pauseMusic: 'Pauze',
  phoneMicrophone: 'Telefoonmicrofoon',
  playlistNeedsATrack: 'Er moet minstens één nummer op de afspeellijst blijven',
  playlistNotSaved: 'De afspeellijst kon niet worden opgeslagen',
  playMusic: 'Afspelen',
  previousTrack: 'Vorig nummer',
  singleLoop: 'Nummer herhalen',
  // Dutch needs two forms. A count of 1 gives '1 nummer in totaal', while 0 and 5 both take the
  // plural, as in '5 nummers in totaal'.
  songsInTotal: (count) =>
    plural(count, { one: '1 nummer in totaal', other: `${count} nummers in totaal` }),
  soundSource: 'Geluidsbron',
  soundTooSlow: 'De verbinding met deze lamp is te traag voor het geluid van je telefoon',
  strip: 'Strip',
  trackNotPlayable: (name) => `‘${name}’ kan niet worden afgespeeld`,
  unknownArtist: 'Onbekende artiest',
  unknownTrack: 'Onbekende titel',
  usingMicToTriggerMusicEffect: 'De microfoon stuurt de muziekeffecten',
};
