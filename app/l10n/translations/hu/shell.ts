/*
 * Supplies the Hungarian app name and the messages for nearby-device access, missing network and
 * failed requests, with the app name passed into the settings path.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  allowNearbyDevicesPermission: (appName) =>
    `Engedélyezd a közeli eszközök elérését itt: „Beállítások > Alkalmazások > ${appName} > Engedélyek”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'A közeli eszközök nem érhetők el',
  networkUnavailableLimited: 'Nincs hálózat. Néhány funkció korlátozott.',
  requestFailed: 'A kérés nem sikerült',
  requestFailedCheckNetwork: 'A kérés nem sikerült. Ellenőrizd a hálózati kapcsolatot.',
};
