/*
 * Holds the German texts for the music player, its playlist and the microphone that drives light
 * effects. Microphone trouble has separate messages for access not granted, a device that is
 * missing or lost, and a page the browser doesn't consider secure, because the user has to do
 * something different in each case.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

const plural = pluralRules('de');

export const music: Partial<typeof english> = {
  adapter: 'Adapter',
  addMusicFiles: 'Musik vom Handy hinzufügen',
  allowMicrophoneHint: 'Erlaube dieser Seite das Mikrofon und versuch es dann noch einmal.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} braucht das Mikrofon, damit die Lichteffekte den Geräuschen um dich herum folgen.`,
  audio: 'Audio',
  chooseTracks: 'Titel wählen',
  featureNotSupportedInCloudControl: 'Über die Cloud geht das nicht',
  frequency: 'Frequenz',
  inBuiltMicrophone: 'Eingebautes Mikrofon',
  listLoop: 'Liste wiederholen',
  micAccessNotEnabled: 'Kein Zugriff auf das Mikrofon',
  // The path copies the wording of the phone's German settings, and appName has to be the name
  // listed there, or the user won't find the entry.
  micPermissionForRhythmEffects: (appName) =>
    `Damit Lichteffekte dem Mikrofon folgen, erlaube es unter „Einstellungen > Apps > ${appName} > Berechtigungen“.`,
  microphoneLost: 'Das Mikrofon wurde getrennt',
  microphoneMissing: 'Kein Mikrofon gefunden',
  microphoneNeedsSecurePage: 'Browser erlauben das Mikrofon nur auf sicheren Seiten',
  musicIsSilent: 'Gerade ist es still',
  musicPlayer: 'Musikplayer',
  myPlaylist: 'Meine Playlist',
  nextTrack: 'Nächster Titel',
  openSecurePage: 'Sicher öffnen',
  pauseMusic: 'Pause',
  phoneMicrophone: 'Handymikrofon',
  playlistNeedsATrack: 'Mindestens ein Titel muss auf der Playlist bleiben',
  playlistNotSaved: 'Die Playlist konnte nicht gespeichert werden',
  playMusic: 'Abspielen',
  previousTrack: 'Voriger Titel',
  singleLoop: 'Titel wiederholen',
  // "Titel" is the same in singular and plural, so 1 gives "1 Titel insgesamt" and 12 gives "12
  // Titel insgesamt". Both forms are still passed, as in the other counted texts.
  songsInTotal: (count) =>
    plural(count, { one: '1 Titel insgesamt', other: `${count} Titel insgesamt` }),
  soundSource: 'Tonquelle',
  soundTooSlow: 'Die Verbindung zu diesem Licht ist zu langsam für den Ton deines Handys',
  strip: 'Streifen',
  // The quotation marks show where the track name begins and ends, since a title may itself read
  // like part of the sentence.
  trackNotPlayable: (name) => `„${name}“ lässt sich nicht abspielen`,
  unknownArtist: 'Unbekannter Interpret',
  unknownTrack: 'Unbekannter Titel',
  usingMicToTriggerMusicEffect: 'Das Mikrofon steuert die Musikeffekte',
};
