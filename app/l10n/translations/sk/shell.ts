/*
 * Holds Slovak texts for the app's name, permissions and failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // Spells out the settings path, with the given app name as the step before "Povolenia".
  allowNearbyDevicesPermission: (appName) =>
    `Povoľte prístup k zariadeniam v okolí v „Nastavenia > Aplikácie > ${appName} > Povolenia“.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Chýba prístup k zariadeniam v okolí',
  networkUnavailableLimited: 'Sieť nie je dostupná. Niektoré funkcie sú obmedzené.',
  requestFailed: 'Požiadavka zlyhala',
  requestFailedCheckNetwork: 'Požiadavka zlyhala. Skontrolujte pripojenie k sieti.',
};
