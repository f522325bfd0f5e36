/*
 * Supplies the English wording for sound, from asking for the microphone to playing songs. Fixed
 * texts are plain strings; the others are functions that take the app's name, a song's name or a
 * count. Only the count goes through plural, as names don't change the sentence around them.
 */
import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** Microphones, the music player and its playlists. */
export const music = {
  adapter: 'Adapter',
  addMusicFiles: 'Add music from this phone',
  allowMicrophoneHint: 'Allow the microphone for this page, then try again.',
  appNeedsMicrophonePermission: (appName: string) =>
    `${appName} requires "Microphone" permission to trigger the LED controller's lighting effects in real-time by capturing surrounding sounds.`,
  audio: 'Audio',
  chooseTracks: 'Choose songs',
  featureNotSupportedInCloudControl: 'This feature is not supported in cloud control mode',
  frequency: 'Frequency',
  inBuiltMicrophone: 'In-built microphone',
  listLoop: 'List Loop',
  micAccessNotEnabled: 'Mic Access Not Enabled',
  // The name is also a step in the settings path, so it has to match the one under which the phone
  // lists the app, or the user won't find the entry.
  micPermissionForRhythmEffects: (appName: string) =>
    `To activate rhythm lighting effects of the LED controller through microphone, allow microphone permission in "Settings > Apps > ${appName} > Permissions".`,
  microphoneLost: 'The microphone was disconnected',
  microphoneMissing: 'No microphone was found',
  microphoneNeedsSecurePage: 'Browsers only allow the microphone on secure pages',
  musicIsSilent: 'It is quiet right now',
  musicPlayer: 'Music player',
  myPlaylist: 'My playlist',
  nextTrack: 'Next track',
  openSecurePage: 'Open securely',
  pauseMusic: 'Pause',
  phoneMicrophone: 'Phone Microphone',
  playlistNeedsATrack: 'At least one song must stay on the playlist',
  playlistNotSaved: 'The playlist couldn’t be saved',
  playMusic: 'Play',
  previousTrack: 'Previous track',
  singleLoop: 'Single Loop',
  // English uses the plural for zero too, so an empty playlist falls under the second form: "0
  // songs in total".
  songsInTotal: (count: number) =>
    plural(count, { one: '1 song in total', other: `${count} songs in total` }),
  soundSource: 'Sound source',
  soundTooSlow: 'The connection to this light is too slow for the sound of your phone',
  strip: 'Strip',
  // The curly quotation marks belong to the text, so the song's name goes in bare.
  trackNotPlayable: (name: string) => `“${name}” can’t be played`,
  unknownArtist: 'Unknown artist',
  unknownTrack: 'Unknown title',
  usingMicToTriggerMusicEffect: 'Using microphone to trigger music light effect',
};
