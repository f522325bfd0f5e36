/*
 * Holds the Greek wording for checking, downloading, installing and resuming a firmware update.
 * Fixed texts are plain strings, while texts that name a light are functions that take the name
 * and return the finished sentence. The English table is imported as a type, so it settles which
 * keys and parameters are allowed here without being loaded at run time. The table keeps no state
 * and makes no choice between texts; the caller picks the key that fits the state of the light.
 */
import type { firmware as english } from '../../en/firmware';

/**
 * Partial allows an entry to be absent, so code that reads a key has to allow for undefined.
 */
export const firmware: Partial<typeof english> = {
  backToHome: 'Στην αρχική',
  checking: 'Έλεγχος…',
  checkingForUpdates: 'Έλεγχος για ενημερώσεις…',
  disconnect: 'Διακοπή σύνδεσης',
  downloading: 'Λήψη…',
  failedToDownloadFirmware: 'Η λήψη του firmware απέτυχε.',
  failedToUpdateFirmware: 'Η ενημέρωση του firmware απέτυχε.',
  firmwareUpdate: 'Ενημέρωση firmware',
  firmwareUpdatingDoNotExit: 'Το firmware ενημερώνεται, μην κλείσετε την εφαρμογή!',
  firmwareUpToDate: 'Το firmware είναι ενημερωμένο',
  firmwareVerificationFails: 'Ο έλεγχος του firmware απέτυχε.',
  foundNewFirmwareVersion: 'Βρέθηκε νέο firmware. Θέλετε να το δείτε;',
  noFirmwareUpdatesAvailable: 'Δεν υπάρχουν ενημερώσεις firmware.',
  releaseNotes: 'Τι νέο υπάρχει',
  installFirmwareAgain: 'Εγκατάσταση υλικολογισμικού ξανά',
  installFirmwareAgainHint: 'Μπορεί να βοηθήσει ένα φως που λειτουργεί, αλλά όχι όπως πρέπει.',
  successful: 'Επιτυχία',
  unableToCheckFirmwareUpdates: 'Ο έλεγχος για ενημερώσεις firmware απέτυχε!',
  updateLater: 'Αργότερα',
  updating: 'Ενημέρωση…',

  // How it goes, and how the light is
  lightHasNewFirmware: (name) => `${name}: επέστρεψε με το νέο firmware.`,
  // With the name before a colon, the Greek needs no article or ending that agrees with it.
  leaveLightOn: (name) => `${name}: μην το σβήσετε μέχρι να επιστρέψει.`,
  lightRestarts: 'Σχεδόν έτοιμο',
  lightIsAway: (name) => `Αναζήτηση: ${name}`,
  lightIsAwayHint: 'Δεν απαντά. Η ενημέρωση συνεχίζεται μόνη της μόλις επιστρέψει.',
  lightWorksAsBefore: (name) => `${name}: λειτουργεί όπως πριν.`,
  // Says the light can do nothing but wait, so it does not suit a light that still runs;
  // lightWorksAsBefore is the wording for that case.
  lightWaitsForFirmware: (name) =>
    `${name}: περιμένει το firmware και δεν μπορεί να κάνει τίποτα άλλο. Αφήστε το αναμμένο και δοκιμάστε ξανά.`,
  // Reports that the light still gives no answer, while lightIsAway is worded for a search still
  // under way.
  lightNotBack: (name) =>
    `${name}: δεν απαντά ακόμα. Ελέγξτε ότι έχει ρεύμα και είναι αρκετά κοντά και δοκιμάστε ξανά.`,

  // What is in the way
  firmwareNotForThisChip: 'Αυτή η ενημέρωση δεν εγκαθίσταται από την εφαρμογή',
  firmwareForUnknownModel: 'Άγνωστος τύπος συσκευής',
  noRoomForFirmware: 'Δεν υπάρχει χώρος για το firmware',
  noKeyForFirmware: 'Η εφαρμογή δεν έχει κλειδί για το firmware αυτού του φωτός',
  connectToWifiFirst: 'Συνδέστε το πρώτα στο Wi-Fi',
  comeNearerFirst: 'Πλησιάστε το φως',
  comeNearerFirstHint: 'Παίρνει το firmware μέσω Bluetooth, που δεν φτάνει ως εδώ.',

  // Finishing later
  finishUpdate: (name) => `${name}: να ολοκληρωθεί η ενημέρωση;`,
  finishUpdateHint: 'Διακόπηκε. Μέχρι να ολοκληρωθεί, το φως περιμένει και δεν ανάβει.',
  finishUpdateWorksHint: 'Διακόπηκε. Το φως λειτουργεί όπως πριν.',
  finish: 'Ολοκλήρωση',
};
