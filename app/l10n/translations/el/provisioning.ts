/*
 * Covers the Greek wording for bringing a device onto Wi-Fi, either over Bluetooth or through the
 * device's own hotspot. The fixed texts explain the buttons, the choice of network and what is
 * lost without Wi-Fi. Two functions describe joining the hotspot, one for a computer and one for a
 * phone, and take the same prefix and password.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Κρατήστε πατημένο το κουμπί «AP/STA» της συσκευής πάνω από 5 δευτερόλεπτα, μέχρι να αναβοσβήνει η πράσινη ένδειξη. Η συσκευή είναι έτοιμη για ρύθμιση δικτύου (μέσω Bluetooth).',
  apStaShortPressApMode:
    'Πατήστε σύντομα το κουμπί «AP/STA» της συσκευής. Όταν ανάψει η μπλε ένδειξη, η συσκευή είναι έτοιμη για ρύθμιση δικτύου (μέσω hotspot).',
  chooseWifi: 'Επιλέξτε δίκτυο Wi-Fi',
  configureToCurrentNetwork: 'Σύνδεση στο τρέχον δίκτυο:',
  // Used when the computer that runs the app has to join the hotspot. The underscore and the
  // literal xxx are added here, so the prefix must come without them: «Light» is shown as
  // «Light_xxx», where xxx stands for an ending that differs by device.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Με Bluetooth είναι πιο εύκολο. Αλλιώς, συνδέστε τον υπολογιστή όπου τρέχει το Corvalo στο Wi-Fi «${ssidPrefix}_xxx» (κωδικός: ${password}). Μετά, εδώ συνεχίζει μόνο του.`,
  connected: 'Συνδεδεμένο',
  // The phone counterpart of connectComputerToHotspot. It asks the user to come back to the app,
  // while the computer text says that setup goes on by itself. The password becomes part of the
  // returned sentence.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Συνδέστε το κινητό σας στο Wi-Fi της συσκευής «${ssidPrefix}_xxx» (κωδικός: ${password}) και επιστρέψτε στο Corvalo.`,
  connectToDeviceHotspot: 'Σύνδεση στο hotspot της συσκευής',
  connectToHotspotFirst: 'Συνδεθείτε πρώτα στο hotspot της συσκευής.',
  deviceNetworkStatus: 'Δίκτυο της συσκευής',
  deviceOnlySupports24GhzWifi: 'Αυτή η συσκευή υποστηρίζει μόνο Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Εισαγάγετε τον κωδικό του Wi-Fi',
  exitWifiConfigurationConfirm: 'Χωρίς Wi-Fi δεν θα έχετε τις διαδικτυακές λειτουργίες. Έξοδος;',
  hotspotWithoutCable:
    'Αν αυτός ο υπολογιστής δεν έχει καλώδιο δικτύου, ανοίξτε το Corvalo στον ίδιο τον υπολογιστή για αυτό το βήμα.',
  later: 'Αργότερα',
  notConnected: 'Μη συνδεδεμένο',
  notSignedInLocalControlOnly:
    'Δεν έχετε συνδεθεί. Μετά τη ρύθμιση, η συσκευή θα ελέγχεται μόνο από το δίκτυο του σπιτιού και όχι μέσω cloud ή με φωνητικό βοηθό',
  reconfigure: 'Νέα ρύθμιση',
  setWifi: 'Ρύθμιση Wi-Fi',
  setUpOverBluetooth: 'Ρύθμιση με Bluetooth',
  setUpOverHotspot: 'Ρύθμιση με hotspot',
  useBluetooth: 'Με Bluetooth',
  useHotspot: 'Με hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Ρύθμιση Wi-Fi',
  wifiConnectionFailed: 'Η σύνδεση στο Wi-Fi απέτυχε',
  wifiNotJoinedHint: 'Ελέγξτε τον κωδικό και ότι το ρούτερ είναι κοντά και δοκιμάστε ξανά.',
  wifiNetwork: 'Δίκτυο Wi-Fi',
};
