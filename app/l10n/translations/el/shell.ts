/*
 * Greek texts for the app's frame: its name, the nearby-devices permission and failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // Takes the app's name as an argument instead of reading appName below, so the caller has to
  // supply it.
  allowNearbyDevicesPermission: (appName) =>
    `Επιτρέψτε την πρόσβαση σε κοντινές συσκευές: «Ρυθμίσεις > Εφαρμογές > ${appName} > Άδειες».`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Δεν υπάρχει πρόσβαση σε κοντινές συσκευές',
  networkUnavailableLimited: 'Δεν υπάρχει δίκτυο. Κάποιες λειτουργίες δεν είναι διαθέσιμες.',
  requestFailed: 'Το αίτημα απέτυχε',
  requestFailedCheckNetwork: 'Το αίτημα απέτυχε. Ελέγξτε τη σύνδεσή σας στο δίκτυο.',
};
