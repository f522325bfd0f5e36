/*
 * French wording for choosing a sound source, playing tracks and letting lights follow the
 * microphone. Separate messages cover a missing microphone, a lost one, a refused permission and
 * an insecure page, because the user has to do something different in each case. Functions insert
 * the app's name, a track name or a song count, the last through French plural rules.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * Created once at load and shared by later calls, so the language is fixed for this table.
 */
const plural = pluralRules('fr');

export const music: Partial<typeof english> = {
  adapter: 'Adaptateur',
  addMusicFiles: 'Ajouter de la musique de ce téléphone',
  allowMicrophoneHint: 'Autorisez le micro pour cette page, puis réessayez.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} a besoin du micro pour que les effets lumineux suivent les sons autour de vous.`,
  audio: 'Audio',
  chooseTracks: 'Choisir des morceaux',
  featureNotSupportedInCloudControl: 'Cette fonction n’est pas disponible par le cloud',
  frequency: 'Fréquence',
  inBuiltMicrophone: 'Micro intégré',
  listLoop: 'Répéter la liste',
  micAccessNotEnabled: 'Accès au micro désactivé',
  // The menu names in the quoted path are part of the text, and appName fills the step where the
  // user picks the app.
  micPermissionForRhythmEffects: (appName) =>
    `Pour que les effets lumineux suivent le micro, autorisez-le dans « Paramètres > Applis > ${appName} > Autorisations ».`,
  microphoneLost: 'Le micro a été déconnecté',
  microphoneMissing: 'Aucun micro trouvé',
  microphoneNeedsSecurePage: 'Les navigateurs n’autorisent le micro que sur les pages sécurisées',
  musicIsSilent: 'C’est le silence en ce moment',
  musicPlayer: 'Lecteur de musique',
  myPlaylist: 'Ma playlist',
  nextTrack: 'Morceau suivant',
  openSecurePage: 'Ouvrir en sécurisé',
  pauseMusic: 'Pause',
  phoneMicrophone: 'Micro du téléphone',
  playlistNeedsATrack: 'La playlist doit garder au moins un morceau',
  playlistNotSaved: 'Impossible d’enregistrer la playlist',
  playMusic: 'Lire',
  previousTrack: 'Morceau précédent',
  singleLoop: 'Répéter le morceau',
  // The singular uses the variable instead of a fixed 1, since French says "0 morceau" as well as
  // "1 morceau"; 12 gives "12 morceaux au total".
  songsInTotal: (count) =>
    plural(count, { one: `${count} morceau au total`, other: `${count} morceaux au total` }),
  soundSource: 'Source du son',
  soundTooSlow: 'La connexion à cette lumière est trop lente pour le son de votre téléphone',
  strip: 'Ruban',
  trackNotPlayable: (name) => `Impossible de lire « ${name} »`,
  unknownArtist: 'Artiste inconnu',
  unknownTrack: 'Titre inconnu',
  usingMicToTriggerMusicEffect: 'Le micro pilote les effets musicaux',
};
