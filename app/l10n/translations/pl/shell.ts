/*
 * Polish texts for app-wide notices: missing network, failed requests and the nearby devices
 * permission.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // Uses its parameter, not the appName entry below, so the caller passes the name.
  allowNearbyDevicesPermission: (appName) =>
    `Zezwól na dostęp do urządzeń w pobliżu w „Ustawienia > Aplikacje > ${appName} > Uprawnienia”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Brak dostępu do urządzeń w pobliżu',
  networkUnavailableLimited: 'Brak sieci. Niektóre funkcje są ograniczone.',
  requestFailed: 'Żądanie nie powiodło się',
  requestFailedCheckNetwork: 'Żądanie nie powiodło się. Sprawdź połączenie z siecią.',
};
