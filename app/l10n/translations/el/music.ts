/*
 * Offers the Greek wording for the music player, the choice of sound source and the microphone
 * permission. Most entries are fixed strings; the functions insert the app's name, a track title
 * or a song count, and the count goes through the plural helper.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * Bound to Greek once at load and shared by later calls in this module.
 */
const plural = pluralRules('el');

export const music: Partial<typeof english> = {
  adapter: 'Προσαρμογέας',
  addMusicFiles: 'Προσθήκη μουσικής από το κινητό',
  allowMicrophoneHint: 'Επιτρέψτε το μικρόφωνο σε αυτή τη σελίδα και δοκιμάστε ξανά.',
  // The article «Το» is fixed, so the name passed in has to be one that Greek treats as neuter.
  appNeedsMicrophonePermission: (appName) =>
    `Το ${appName} χρειάζεται το μικρόφωνο για να ακολουθούν τα εφέ τους ήχους γύρω σας.`,
  audio: 'Ήχος',
  chooseTracks: 'Επιλογή τραγουδιών',
  featureNotSupportedInCloudControl: 'Αυτή η λειτουργία δεν υποστηρίζεται μέσω cloud',
  frequency: 'Συχνότητα',
  inBuiltMicrophone: 'Ενσωματωμένο μικρόφωνο',
  listLoop: 'Επανάληψη λίστας',
  micAccessNotEnabled: 'Δεν υπάρχει πρόσβαση στο μικρόφωνο',
  // Spells out a path through the phone's settings, so appName has to match the name listed there
  // or the user will not find the entry.
  micPermissionForRhythmEffects: (appName) =>
    `Για να ακολουθούν τα εφέ τον ήχο, επιτρέψτε το μικρόφωνο: «Ρυθμίσεις > Εφαρμογές > ${appName} > Άδειες».`,
  microphoneLost: 'Το μικρόφωνο αποσυνδέθηκε',
  microphoneMissing: 'Δεν βρέθηκε μικρόφωνο',
  microphoneNeedsSecurePage: 'Το μικρόφωνο επιτρέπεται μόνο σε ασφαλείς σελίδες',
  musicIsSilent: 'Τώρα έχει ησυχία',
  musicPlayer: 'Μουσική',
  myPlaylist: 'Η λίστα μου',
  nextTrack: 'Επόμενο τραγούδι',
  openSecurePage: 'Ασφαλές άνοιγμα',
  pauseMusic: 'Παύση',
  phoneMicrophone: 'Μικρόφωνο κινητού',
  playlistNeedsATrack: 'Τουλάχιστον ένα τραγούδι πρέπει να μείνει στη λίστα',
  playlistNotSaved: 'Η λίστα δεν αποθηκεύτηκε',
  playMusic: 'Αναπαραγωγή',
  previousTrack: 'Προηγούμενο τραγούδι',
  singleLoop: 'Επανάληψη τραγουδιού',
  // The singular has its 1 typed in, so it is right for exactly one song; by Greek plural rules 0
  // takes the other form, «0 τραγούδια συνολικά».
  songsInTotal: (count) =>
    plural(count, { one: '1 τραγούδι συνολικά', other: `${count} τραγούδια συνολικά` }),
  soundSource: 'Πηγή ήχου',
  soundTooSlow: 'Η σύνδεση με αυτό το φως είναι πολύ αργή για τον ήχο του κινητού σας',
  strip: 'Ταινία',
  // Quotes the title, which keeps it apart from the message when it contains punctuation.
  trackNotPlayable: (name) => `Δεν παίζει: «${name}»`,
  unknownArtist: 'Άγνωστος καλλιτέχνης',
  unknownTrack: 'Άγνωστος τίτλος',
  usingMicToTriggerMusicEffect: 'Το μικρόφωνο ελέγχει τα μουσικά εφέ',
};
