/*
 * Holds the German app name and messages about permissions and failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // appName here is the parameter, not the entry of that name below, so the caller must pass it.
  allowNearbyDevicesPermission: (appName) =>
    `Bitte erlaube den Zugriff auf Geräte in der Nähe unter „Einstellungen > Apps > ${appName} > Berechtigungen“.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Kein Zugriff auf Geräte in der Nähe',
  networkUnavailableLimited: 'Kein Netzwerk. Manche Funktionen sind eingeschränkt.',
  requestFailed: 'Anfrage fehlgeschlagen',
  requestFailedCheckNetwork: 'Anfrage fehlgeschlagen. Prüfe bitte deine Netzwerkverbindung.',
};
