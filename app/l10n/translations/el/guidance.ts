/*
 * Gives the Greek wording for the introduction, for trouble with the app or its host, and for
 * general hints about lights and Bluetooth. Several messages come in two parts, a short title and
 * a key of the same name ending in Hint, which are meant to be read together. Some texts speak of
 * the phone and others of the computer the app runs on, as with bluetoothStaysOff and
 * bluetoothOfComputerStaysOff; the caller has to pick the right one, or the user is sent to the
 * settings of the wrong machine. The app's name is written out inside these strings, so a new name
 * means editing them one by one.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Το φως στα δάχτυλά σας',
  introTouchText: 'Διαλέξτε ένα χρώμα και το δωμάτιο ακολουθεί το δάχτυλό σας.',
  introMusicTitle: 'Εφέ που κινούνται μαζί σας',
  introMusicText: 'Κύματα, σπίθες και φωτιά στον ρυθμό της μουσικής σας.',
  introHomeTitle: 'Όλο το σπίτι σε ένα μέρος',
  introHomeText: 'Ταινίες, πάνελ και λάμπες: βάλτε τα ίδια σε μια ομάδα και αλλάξτε τα μαζί.',

  // The app and its host
  hostLost: 'Η εφαρμογή έχασε τη σύνδεσή της',
  hostLostHint: 'Συνδέεται ξανά μόνη της. Τα φώτα σας μένουν όπως είναι.',
  otherWindowTookOver: 'Το Corvalo άνοιξε σε άλλο παράθυρο',
  otherWindowTookOverHint: 'Σε κάθε κινητό, ένα παράθυρο τη φορά ελέγχει τα φώτα σας.',
  useHere: 'Χρήση εδώ',
  tooManyPhones: 'Το Corvalo είναι ανοιχτό σε πάρα πολλά κινητά',
  tooManyPhonesHint: 'Κλείστε το σε ένα από αυτά και εδώ θα ανοίξει μόνο του.',
  startFailed: 'Το Corvalo δεν μπορεί να ξεκινήσει ακόμα',
  startFailedHint: 'Ελέγξτε ότι το πρόγραμμά του τρέχει στον υπολογιστή σας και δοκιμάστε ξανά.',
  storedDataDamaged:
    'Κάποια από τα αποθηκευμένα δεδομένα καταστράφηκαν και χάθηκαν. Τα υπόλοιπα είναι ακόμα εδώ.',
  settingNotKept: 'Κάτι δεν αποθηκεύτηκε και μπορεί να χαθεί. Υπάρχει χώρος στον υπολογιστή σας;',
  // The parts follow a colon exactly as passed in, so they should already be readable Greek names
  // with their separators.
  startedIncomplete: (parts) =>
    `Αυτά τα μέρη δεν ξεκίνησαν: ${parts}. Η υπόλοιπη εφαρμογή λειτουργεί.`,
  pageCannotBeOpened: 'Αυτή η σελίδα δεν ανοίγει',
  computerWithoutNetworkHint:
    'Συνδέστε πρώτα στο δίκτυό σας τον υπολογιστή όπου τρέχει το Corvalo.',
  noNetworkHint: 'Συνδέστε το κινητό σας στο ίδιο Wi-Fi με τα φώτα σας.',
  nothingHereYet: 'Τίποτα εδώ ακόμα',
  nothingFound: 'Δεν βρέθηκε τίποτα',
  didNotWork: 'Δεν έγινε. Δοκιμάστε ξανά.',
  moveByKeyHint: 'Για μετακίνηση, κρατήστε το Shift και πατήστε ένα βέλος',
  // Prints position unchanged, so it has to count from 1: the third of five gives «Μετακινήθηκε
  // στη θέση 3 από 5», while a zero-based index would call the first place 0.
  movedTo: ({ position, count }) => `Μετακινήθηκε στη θέση ${position} από ${count}`,
  couldNotLoad: 'Δεν φορτώθηκε',
  opensInBrowserOnly: 'Αυτή η σελίδα ανοίγει μόνο σε browser',
  openInBrowser: 'Άνοιγμα στον browser',

  // Devices
  newLightWithoutPage: (name) =>
    `Προστέθηκε: ${name}. Δεν έχει ακόμα δική του σελίδα, αλλά εδώ μπορείτε να το ανάβετε και να το σβήνετε.`,
  // Says the same as newLightWithoutPage, minus the news that the light was just added.
  lightWithoutPage: (name) =>
    `${name}: δεν έχει ακόμα δική του σελίδα, αλλά εδώ μπορείτε να το ανάβετε και να το σβήνετε.`,
  noDevicesHint: 'Ανάψτε τον ελεγκτή σας και προσθέστε τον εδώ.',
  bluetoothOff: 'Το Bluetooth είναι κλειστό',
  bluetoothOffHint: 'Κάποια φώτα βρίσκονται μόνο με αυτό.',
  allowAccess: 'Να επιτραπεί',
  allowBluetoothOfComputer:
    'Επιτρέψτε στο Corvalo να χρησιμοποιεί Bluetooth, από τις ρυθμίσεις του υπολογιστή όπου τρέχει.',
  bluetoothOfComputerStaysOff:
    'Το Bluetooth δεν άνοιξε. Δοκιμάστε από τις ρυθμίσεις του υπολογιστή όπου τρέχει το Corvalo.',
  bluetoothStaysOff: 'Το Bluetooth δεν άνοιξε. Δοκιμάστε από τις ρυθμίσεις του κινητού σας.',
  // The verb agrees with the change and not with the lights, so the sentence holds for one name or
  // several.
  changeNotReceived: (names) => `Η τελευταία αλλαγή δεν έφτασε: ${names}`,
};
