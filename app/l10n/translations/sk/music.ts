/*
 * Words the music player, the playlist and sound-driven light effects in Slovak, including what to
 * do when the microphone is missing or not allowed. The plural helper is created for Slovak at
 * load time and used by songsInTotal alone. Permission texts take the app's name as an argument
 * instead of writing it out.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

const plural = pluralRules('sk');

export const music: Partial<typeof english> = {
  adapter: 'Adaptér',
  addMusicFiles: 'Pridať hudbu z telefónu',
  allowMicrophoneHint: 'Povoľte tejto stránke mikrofón a skúste to znova.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} potrebuje mikrofón, aby svetelné efekty reagovali na zvuky okolo vás.`,
  audio: 'Zvuk',
  chooseTracks: 'Vyberte skladby',
  featureNotSupportedInCloudControl: 'Táto funkcia cez cloud nefunguje',
  frequency: 'Frekvencia',
  inBuiltMicrophone: 'Vstavaný mikrofón',
  listLoop: 'Opakovať zoznam',
  micAccessNotEnabled: 'Chýba prístup k mikrofónu',
  // The app's name becomes one step of the settings path, so it should match the name the phone
  // lists.
  micPermissionForRhythmEffects: (appName) =>
    `Aby sa efekty riadili mikrofónom, povoľte ho v „Nastavenia > Aplikácie > ${appName} > Povolenia“.`,
  microphoneLost: 'Mikrofón sa odpojil',
  microphoneMissing: 'Mikrofón sa nenašiel',
  microphoneNeedsSecurePage: 'Prehliadače povoľujú mikrofón len na zabezpečených stránkach',
  musicIsSilent: 'Teraz je ticho',
  musicPlayer: 'Prehrávač hudby',
  myPlaylist: 'Môj playlist',
  nextTrack: 'Ďalšia skladba',
  openSecurePage: 'Otvoriť zabezpečene',
  pauseMusic: 'Pozastaviť',
  phoneMicrophone: 'Mikrofón telefónu',
  playlistNeedsATrack: 'Na playliste musí zostať aspoň jedna skladba',
  playlistNotSaved: 'Playlist sa nepodarilo uložiť',
  playMusic: 'Prehrať',
  previousTrack: 'Predchádzajúca skladba',
  singleLoop: 'Opakovať skladbu',
  // The form for one can spell out the 1 because Slovak uses it for exactly 1; 3 gives "Spolu 3
  // skladby", 12 gives "Spolu 12 skladieb".
  songsInTotal: (count) =>
    plural(count, {
      one: 'Spolu 1 skladba',
      few: `Spolu ${count} skladby`,
      other: `Spolu ${count} skladieb`,
    }),
  soundSource: 'Zdroj zvuku',
  soundTooSlow: 'Spojenie s týmto svetlom je na zvuk z telefónu príliš pomalé',
  strip: 'Pásik',
  // Slovak quotation marks set the track name apart from the sentence.
  trackNotPlayable: (name) => `„${name}“ sa nedá prehrať`,
  unknownArtist: 'Neznámy interpret',
  unknownTrack: 'Neznámy názov',
  usingMicToTriggerMusicEffect: 'Hudobné efekty riadi mikrofón',
};
