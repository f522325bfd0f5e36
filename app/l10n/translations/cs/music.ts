/*
 * Supplies the Czech wording for playing music and for effects driven by a microphone. Playback
 * labels stand beside messages that tell apart the causes of missing sound, such as refused
 * access, a disconnected microphone or an insecure page. The entries are independent of each
 * other, and only the song total uses the `plural` helper.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

const plural = pluralRules('cs');

export const music: Partial<typeof english> = {
  adapter: 'Adaptér',
  addMusicFiles: 'Přidat hudbu z telefonu',
  allowMicrophoneHint: 'Povolte této stránce mikrofon a zkuste to znovu.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} potřebuje mikrofon, aby světelné efekty reagovaly na zvuky kolem vás.`,
  audio: 'Zvuk',
  chooseTracks: 'Vyberte skladby',
  featureNotSupportedInCloudControl: 'Tato funkce přes cloud nefunguje',
  frequency: 'Frekvence',
  inBuiltMicrophone: 'Vestavěný mikrofon',
  listLoop: 'Opakovat seznam',
  micAccessNotEnabled: 'Chybí přístup k mikrofonu',
  // The quoted path is wording for the reader to follow in the phone's settings; only the app name
  // in it varies.
  micPermissionForRhythmEffects: (appName) =>
    `Aby se efekty řídily mikrofonem, povolte ho v „Nastavení > Aplikace > ${appName} > Oprávnění“.`,
  microphoneLost: 'Mikrofon byl odpojen',
  microphoneMissing: 'Mikrofon nebyl nalezen',
  microphoneNeedsSecurePage: 'Prohlížeče povolují mikrofon jen na zabezpečených stránkách',
  musicIsSilent: 'Teď je ticho',
  musicPlayer: 'Přehrávač hudby',
  myPlaylist: 'Můj playlist',
  nextTrack: 'Další skladba',
  openSecurePage: 'Otevřít zabezpečeně',
  pauseMusic: 'Pozastavit',
  phoneMicrophone: 'Mikrofon telefonu',
  playlistNeedsATrack: 'Na playlistu musí zůstat aspoň jedna skladba',
  playlistNotSaved: 'Playlist se nepodařilo uložit',
  playMusic: 'Přehrát',
  previousTrack: 'Předchozí skladba',
  singleLoop: 'Opakovat skladbu',
  // 1 gives 'skladba', 4 gives 'Celkem 4 skladby' and 0 or 5 gives 'skladeb'. All the forms are
  // built on each call before one is chosen, which is harmless because they are only strings.
  songsInTotal: (count) =>
    plural(count, {
      one: 'Celkem 1 skladba',
      few: `Celkem ${count} skladby`,
      other: `Celkem ${count} skladeb`,
    }),
  soundSource: 'Zdroj zvuku',
  soundTooSlow: 'Spojení s tímto světlem je na zvuk z telefonu moc pomalé',
  strip: 'Pásek',
  trackNotPlayable: (name) => `„${name}“ nejde přehrát`,
  unknownArtist: 'Neznámý interpret',
  unknownTrack: 'Neznámý název',
  usingMicToTriggerMusicEffect: 'Hudební efekty řídí mikrofon',
};
