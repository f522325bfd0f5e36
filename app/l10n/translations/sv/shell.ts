/*
 * Swedish texts for the app as a whole: its name, the nearby devices permission and failed
 * requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The path uses the argument, not the appName entry below.
  allowNearbyDevicesPermission: (appName) =>
    `Tillåt åtkomst till enheter i närheten under ”Inställningar > Appar > ${appName} > Behörigheter”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Ingen åtkomst till enheter i närheten',
  networkUnavailableLimited: 'Inget nätverk. Vissa funktioner är begränsade.',
  requestFailed: 'Begäran misslyckades',
  requestFailedCheckNetwork: 'Begäran misslyckades. Kontrollera nätverket.',
};
