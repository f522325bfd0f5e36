import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Κρατήστε πατημένο το κουμπί «AP/STA» της συσκευής πάνω από 5 δευτερόλεπτα, μέχρι να αναβοσβήνει η πράσινη ένδειξη. Η συσκευή είναι έτοιμη για ρύθμιση δικτύου (μέσω Bluetooth).',
  apStaShortPressApMode:
    'Πατήστε σύντομα το κουμπί «AP/STA» της συσκευής. Όταν ανάψει η μπλε ένδειξη, η συσκευή είναι έτοιμη για ρύθμιση δικτύου (μέσω hotspot).',
  chooseWifi: 'Επιλέξτε δίκτυο Wi-Fi',
  cloudConnection: 'Σύνδεση στο cloud',
  cloudConnectionAvailable: 'Το cloud είναι διαθέσιμο',
  cloudConnectionLostTips:
    'Χάθηκε η σύνδεση στο cloud:\n1. Ελέγξτε αν λειτουργεί το δίκτυο\n2. Βεβαιωθείτε ότι η συσκευή δεν είναι πολύ μακριά από το Wi-Fi\n3. Ενημερώστε τη συσκευή στην τελευταία έκδοση\n4. Επανεκκινήστε τη συσκευή\n5. Ρυθμίστε ξανά το δίκτυο',
  configureToCurrentNetwork: 'Σύνδεση στο τρέχον δίκτυο:',
  connected: 'Συνδεδεμένο',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Συνδέστε το κινητό σας στο Wi-Fi της συσκευής «${ssidPrefix}_xxx» (κωδικός: ${password}) και επιστρέψτε στο Corvalo.`,
  connectToDeviceHotspot: 'Σύνδεση στο hotspot της συσκευής',
  connectToHotspotFirst: 'Συνδεθείτε πρώτα στο hotspot της συσκευής.',
  controllerNotBoundToAccount:
    'Ο ελεγκτής δεν είναι συνδεδεμένος με τον λογαριασμό σας. Για έλεγχο μέσω cloud ή με φωνητικό βοηθό, ρυθμίστε ξανά το δίκτυο',
  deviceConnectedToCloud: 'Η συσκευή συνδέθηκε στο cloud',
  deviceNetworkStatus: 'Δίκτυο της συσκευής',
  deviceNotConnectedToNetworkYet: 'Η συσκευή δεν έχει συνδεθεί ακόμα σε δίκτυο',
  deviceOnlySupports24GhzWifi: 'Αυτή η συσκευή υποστηρίζει μόνο Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Εισαγάγετε τον κωδικό του Wi-Fi',
  exitWifiConfigurationConfirm: 'Χωρίς Wi-Fi δεν θα έχετε τις διαδικτυακές λειτουργίες. Έξοδος;',
  failedToConnectToWifiTips:
    'Η σύνδεση στο Wi-Fi απέτυχε:\n1. Βεβαιωθείτε ότι η συσκευή δεν είναι πολύ μακριά από το Wi-Fi\n2. Βεβαιωθείτε ότι το ρούτερ δεν έχει φτάσει το όριο συσκευών\n3. Βεβαιωθείτε ότι το ρούτερ δεν μπλοκάρει τη συσκευή\n4. Βεβαιωθείτε ότι η συσκευή έχει αρκετό ρεύμα\n5. Ενημερώστε τη συσκευή στην τελευταία έκδοση\n6. Επανεκκινήστε τη συσκευή\n7. Ρυθμίστε ξανά το δίκτυο',
  later: 'Αργότερα',
  notConnected: 'Μη συνδεδεμένο',
  notSignedInCloudControlUnavailable:
    'Δεν έχετε συνδεθεί. Ο έλεγχος μέσω cloud και με φωνητικό βοηθό δεν είναι διαθέσιμος',
  notSignedInLocalControlOnly:
    'Δεν έχετε συνδεθεί. Μετά τη ρύθμιση, η συσκευή θα ελέγχεται μόνο από το δίκτυο του σπιτιού και όχι μέσω cloud ή με φωνητικό βοηθό',
  reconfigure: 'Νέα ρύθμιση',
  setWifi: 'Ρύθμιση Wi-Fi',
  setUpOverBluetooth: 'Ρύθμιση με Bluetooth',
  setUpOverHotspot: 'Ρύθμιση με hotspot',
  successfullyConnectedToWifi: (ssid) => `Συνδέθηκε στο Wi-Fi: ${ssid}`,
  useBluetooth: 'Με Bluetooth',
  useHotspot: 'Με hotspot',
  wifiConfiguration: 'Ρύθμιση Wi-Fi',
  wifiConnected: 'Το Wi-Fi συνδέθηκε',
  wifiConnectionFailed: 'Η σύνδεση στο Wi-Fi απέτυχε',
  wifiNotConnected: 'Το Wi-Fi δεν είναι συνδεδεμένο',
  wifiNotJoinedHint: 'Ελέγξτε τον κωδικό και ότι το ρούτερ είναι κοντά και δοκιμάστε ξανά.',
  wifiNetwork: 'Δίκτυο Wi-Fi',
};
