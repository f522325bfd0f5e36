/*
 * Holds the Greek texts for finding a light, connecting to it, proving possession, setting it up
 * and removing it. The user is addressed in the polite plural, so new texts should use forms such
 * as "Δοκιμάστε". Names mostly follow a colon, because Greek would otherwise need an article and a
 * case that depend on the name. A semicolon at the end of a text is the Greek question mark and
 * not stray punctuation.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Built once at load and used by removeSelectedDevices; tryAgainIn makes its own choice.
 */
const plural = pluralRules('el');

export const adding: Partial<typeof english> = {
  addingDevice: 'Προσθήκη συσκευής…',
  // The noun "Προσθήκη" with a colon spares the name an article in the genitive.
  addLight: (name) => `Προσθήκη: ${name}`,
  allGroupDevicesOffline: 'Όλες οι συσκευές της ομάδας είναι εκτός σύνδεσης',
  btController: 'Ελεγκτής BT',
  channelsOfPixelHint:
    'Αν τρέχουν χρώματα στην ταινία εκεί που θα έπρεπε να φαίνεται ένα, επιλέξτε τον άλλο αριθμό.',
  colorOrderHint:
    'Το φως σας δείχνει τα χρώματα ένα ένα. Πείτε ποιο βλέπετε και όλα τα χρώματά του θα είναι σωστά.',
  configurationComplete: 'Η ρύθμιση ολοκληρώθηκε',
  configurationFailed: 'Η ρύθμιση απέτυχε!',
  configureTheDevice: 'Ρυθμίστε τη συσκευή',
  configuring: 'Ρύθμιση…',
  connectingToDevice: (deviceName) => `Σύνδεση: ${deviceName}…`,
  connectionFailed: 'Η σύνδεση απέτυχε!',
  connectTheDevice: 'Συνδέστε τη συσκευή',
  deviceAddedSuccessfully: 'Η συσκευή προστέθηκε, δοκιμάστε την!',
  deviceAlreadyRestarted: 'Η συσκευή επανεκκινήθηκε ήδη',
  deviceCategory: 'Είδος συσκευής',
  deviceConnected: 'Η συσκευή συνδέθηκε',
  deviceModelNotSupportedYet: 'Αυτό το μοντέλο δεν υποστηρίζεται ακόμα!',
  // The message fits any name, as the name stands outside the sentence, behind the colon.
  deviceNameNotFound: (name) => `Δεν βρέθηκε: ${name}`,
  deviceNotFoundEnsureRestarted: 'Η συσκευή δεν βρέθηκε. Βεβαιωθείτε ότι έχει επανεκκινηθεί!',
  devicePasswordHint: 'Εισαγάγετε τον κωδικό της για να την ελέγχετε.',
  ledKit: 'Κιτ LED',
  lightAdded: (name) => `Προστέθηκε: ${name}`,
  lightTypeHint:
    'Δείτε τα γράμματα στην ταινία σας. D ή DIN: έχει pixel, καθένα με δικό του χρώμα. R, G, B ή W: ανάβει ολόκληρη μαζί.',
  manually: 'Χειροκίνητα',
  modelNameHint: 'Το όνομα γράφεται στην ετικέτα του ελεγκτή.',
  newDevicePasswordHint:
    'Όποιος θέλει να ελέγχει αυτό το φως πρέπει να εισαγάγει αυτά τα τέσσερα ψηφία.',
  noDevicesNearComputerHint:
    'Ανάψτε τον ελεγκτή κοντά στον υπολογιστή όπου τρέχει το Corvalo και ψάξτε ξανά.',
  noNearbyDevicesFound: 'Δεν βρέθηκαν κοντινές συσκευές',
  noNearbyDevicesHint: 'Ανάψτε τον ελεγκτή, κρατήστε το κινητό κοντά του και ψάξτε ξανά.',
  passwordNeedsBluetooth: 'Ο κωδικός της αλλάζει μόνο μέσω Bluetooth.',
  passwordResetTimedOut: 'Έληξε ο χρόνος για την επαναφορά του κωδικού. Δοκιμάστε ξανά!',
  pressAndHoldPowerButtonToResetPassword:
    'Για επαναφορά του κωδικού, κρατήστε πατημένο το κουμπί λειτουργίας για 3 δευτερόλεπτα, μέχρι η ένδειξη να σταματήσει να αναβοσβήνει και να μείνει αναμμένη.',
  // Verb, adjective and noun all change with the number, and the plural adds an article, so each
  // form is a whole sentence. 1 gives "Να αφαιρεθεί 1 επιλεγμένη συσκευή;" and 3 gives "Να
  // αφαιρεθούν οι 3 επιλεγμένες συσκευές;".
  removeSelectedDevices: (count) =>
    plural(count, {
      one: `Να αφαιρεθεί ${count} επιλεγμένη συσκευή;`,
      other: `Να αφαιρεθούν οι ${count} επιλεγμένες συσκευές;`,
    }),
  removeThisDevice: 'Να αφαιρεθεί αυτή η συσκευή;',
  searchAgain: 'Νέα αναζήτηση',
  searchComplete: 'Η αναζήτηση ολοκληρώθηκε!',
  searchingHint: 'Τα φώτα σας χρειάζονται ρεύμα. Κρατήστε το κινητό κοντά τους.',
  searchingNearComputerHint:
    'Τα φώτα σας χρειάζονται ρεύμα και πρέπει να είναι κοντά στον υπολογιστή όπου τρέχει το Corvalo.',
  searchingName: (name) => `Αναζήτηση: ${name}…`,
  searchingNearbyDevices: 'Αναζήτηση συσκευών…',
  searchModels: 'Αναζήτηση μοντέλου',
  setUpLight: 'Ας ρυθμίσουμε το φως σας',
  setUpLightHint:
    'Λίγα σύντομα βήματα και ανάβει με τα σωστά χρώματα. Κρατήστε το σε σημείο που το βλέπετε.',
  timeoutExitAndTryAgain: 'Ο χρόνος τελείωσε. Βγείτε και δοκιμάστε ξανά!',
  // Only the last noun depends on the number, so a plain comparison with 1 is enough: 1 gives "1
  // δευτερόλεπτο", 30 gives "30 δευτερόλεπτα". The value is printed unrounded, so a countdown
  // should pass whole seconds.
  tryAgainIn: (seconds) =>
    `Πάρα πολλές λάθος προσπάθειες. Δοκιμάστε ξανά σε ${seconds} ${seconds === 1 ? 'δευτερόλεπτο' : 'δευτερόλεπτα'}.`,
  validationSucceeded: 'Ο έλεγχος πέτυχε',
  verificationFailed: 'Ο έλεγχος απέτυχε!',
  // buttonName has to be the button's visible Greek label, since the user is told to look for it
  // below the text. The order counts too: first press the button, then restart the device once
  // within the time given.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Για αυτό πρέπει να επιβεβαιωθεί ότι έχετε τη συσκευή στα χέρια σας. Πατήστε «${buttonName}» παρακάτω και επανεκκινήστε την μία φορά μέσα στον χρόνο που δίνεται.`,
  verifying: 'Έλεγχος…',
  verifyTheDevice: 'Ελέγξτε τη συσκευή',
  waitForDevicePasswordReset: 'Αναμονή για επαναφορά του κωδικού της συσκευής…',
  wifiController: 'Ελεγκτής Wi-Fi',
};
