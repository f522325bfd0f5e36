/*
 * Supplies the Dutch wording for the app's name, missing access to nearby devices and failed
 * requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The path follows the phone's Dutch menu names, so only the app's name varies.
  allowNearbyDevicesPermission: (appName) =>
    `Sta toegang tot apparaten in de buurt toe via ‘Instellingen > Apps > ${appName} > Rechten’.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Geen toegang tot apparaten in de buurt',
  networkUnavailableLimited: 'Geen netwerk. Sommige functies werken niet.',
  requestFailed: 'Verzoek mislukt',
  requestFailedCheckNetwork: 'Verzoek mislukt. Controleer je netwerkverbinding.',
};
