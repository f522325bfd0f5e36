/*
 * Provides the Greek wording for a light's page: how it is connected, why it cannot be reached,
 * and the labels of its controls. Trouble with a particular light is told in two steps, a function
 * that puts its name into a title and a matching Hint with the advice. Those hints are fixed
 * strings, except deviceInUseHint, which needs the phone that holds the device. The two long Tips
 * entries pack numbered steps into one string with line breaks, so a view that collapses white
 * space would run the steps together.
 */
import type { lights as english } from '../../en/lights';

/**
 * Parameters have no types of their own here; they take them from the English entry of the same
 * key, so a changed signature there shows up as a type error here.
 */
export const lights: Partial<typeof english> = {
  accountHearsLater:
    'Ο λογαριασμός σας δεν γνωρίζει ακόμα το φως. Η εφαρμογή θα τον ενημερώσει μόλις απαντήσει το cloud.',
  backToHomePage: 'Στην αρχική',
  backward: 'Πίσω',
  blue: 'Μπλε',
  // The name is set off by a colon, which spares the sentence a Greek article whose gender would
  // depend on the name.
  cantJoinMesh: (name) => `${name}: δεν μπορεί να μπει στο δίκτυο mesh`,
  cantJoinMeshHint:
    'Όποιος διαχειρίζεται τον υπολογιστή της εφαρμογής πρέπει να ορίσει το μυστικό κλειδί που δίνει ο κατασκευαστής για νέα φώτα.',
  cloudConnection: 'Σύνδεση στο cloud',
  cloudConnectionAvailable: 'Το cloud είναι διαθέσιμο',
  cloudConnectionLostTips:
    'Χάθηκε η σύνδεση στο cloud:\n1. Ελέγξτε αν λειτουργεί το δίκτυο\n2. Βεβαιωθείτε ότι η συσκευή δεν είναι πολύ μακριά από το Wi-Fi\n3. Ενημερώστε τη συσκευή στην τελευταία έκδοση\n4. Επανεκκινήστε τη συσκευή\n5. Ρυθμίστε ξανά το δίκτυο',
  connectedOverBluetooth: 'Σύνδεση με Bluetooth',
  connectedOverInternet: 'Σύνδεση μέσω ίντερνετ',
  connectedOverMesh: 'Σύνδεση μέσω δικτύου mesh',
  connectedOverWifi: 'Σύνδεση με Wi-Fi',
  controllerNotBoundToAccount:
    'Ο ελεγκτής δεν είναι συνδεδεμένος με τον λογαριασμό σας. Για έλεγχο μέσω cloud ή με φωνητικό βοηθό, ρυθμίστε ξανά το δίκτυο',
  creative: 'Στούντιο',
  deviceConnectedToCloud: 'Η συσκευή συνδέθηκε στο cloud',
  deviceInUse: (name) => `${name}: σε χρήση`,
  // Takes the phone that has the device, whereas deviceInUse takes the device itself. Passing the
  // wrong one would still produce a fluent sentence, with a false meaning.
  deviceInUseHint: (phone) =>
    `Τη συσκευή την έχει τώρα άλλο κινητό: ${phone}. Θα την πάρετε μόλις ελευθερωθεί.`,
  deviceIsUpdating: (name) => `${name}: λαμβάνει νέο firmware`,
  deviceIsUpdatingHint: 'Διαρκεί λίγα λεπτά. Θα έχετε τη συσκευή μόλις τελειώσει.',
  deviceNotConnectedToNetworkYet: 'Η συσκευή δεν έχει συνδεθεί ακόμα σε δίκτυο',
  // Here the name ends the sentence, unlike deviceRefuses and deviceUnreachable, which start with
  // it.
  deviceNotGenuine: (name) => `Δεν επιβεβαιώθηκε η γνησιότητα: ${name}`,
  deviceNotGenuineHint: 'Σβήστε και ανάψτε τη συσκευή και δοκιμάστε ξανά.',
  // Meant for a light that answers but turns the connection down; deviceUnreachable is the wording
  // when there is no answer.
  deviceRefuses: (name) => `${name}: αρνείται τη σύνδεση`,
  // A number after the colon needs no separate singular, so 1 and 4 share this wording.
  devicesDisconnected: (count) => `Συσκευές εκτός σύνδεσης: ${count}`,
  deviceUnreachable: (name) => `${name}: δεν απαντά`,
  deviceUnreachableHint:
    'Ελέγξτε ότι η συσκευή έχει ρεύμα και είναι αρκετά κοντά και δοκιμάστε ξανά.',
  doYouWantToDisconnect: 'Να διακοπεί η σύνδεση;',
  editColor: 'Επεξεργασία χρώματος',
  failedToConnectToWifiTips:
    'Η σύνδεση στο Wi-Fi απέτυχε:\n1. Βεβαιωθείτε ότι η συσκευή δεν είναι πολύ μακριά από το Wi-Fi\n2. Βεβαιωθείτε ότι το ρούτερ δεν έχει φτάσει το όριο συσκευών\n3. Βεβαιωθείτε ότι το ρούτερ δεν μπλοκάρει τη συσκευή\n4. Βεβαιωθείτε ότι η συσκευή έχει αρκετό ρεύμα\n5. Ενημερώστε τη συσκευή στην τελευταία έκδοση\n6. Επανεκκινήστε τη συσκευή\n7. Ρυθμίστε ξανά το δίκτυο',
  favorites: 'Αγαπημένα',
  fewerPixels: 'Λιγότερα pixel',
  green: 'Πράσινο',
  // Contains no Greek of its own and joins its arguments in order: «Κόκκινο» and 255 give
  // «Κόκκινο: 255». Swapped arguments come out reversed.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Πίνακας',
  morePixels: 'Περισσότερα pixel',
  motor: 'Μοτέρ',
  newVersion: 'Νέα έκδοση',
  notSignedInCloudControlUnavailable:
    'Δεν έχετε συνδεθεί. Ο έλεγχος μέσω cloud και με φωνητικό βοηθό δεν είναι διαθέσιμος',
  playlist: 'Λίστα σκηνών',
  powerOffRebootAndRetry: 'Σβήστε και ανάψτε τη συσκευή και δοκιμάστε ξανά.',
  red: 'Κόκκινο',
  remoteIsAway: 'Πατήστε οποιοδήποτε κουμπί του τηλεχειριστηρίου για να ανταποκριθεί.',
  removedElsewhere: (name) => `${name}: αφαιρέθηκε`,
  removedElsewhereHint: 'Ένα άλλο κινητό το αφαίρεσε από τον λογαριασμό σας.',
  // The network name is shown exactly as passed, without quotes around it.
  successfullyConnectedToWifi: (ssid) => `Συνδέθηκε στο Wi-Fi: ${ssid}`,
  tutorial: 'Πώς λειτουργεί',
  updateBrokenOff: 'Η ενημέρωση διακόπηκε',
  white: 'Λευκό',
  wifiConnected: 'Το Wi-Fi συνδέθηκε',
  wifiNotConnected: 'Το Wi-Fi δεν είναι συνδεδεμένο',
};
