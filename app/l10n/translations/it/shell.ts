/*
 * Italian texts for app-level notices about nearby-device access, the network and failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // Shows the name the caller passes, not the appName entry below, so both have to agree.
  allowNearbyDevicesPermission: (appName) =>
    `Consenti l’accesso ai dispositivi nelle vicinanze in “Impostazioni > App > ${appName} > Autorizzazioni”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Accesso ai dispositivi nelle vicinanze disattivato',
  networkUnavailableLimited: 'Rete assente. Alcune funzioni sono limitate.',
  requestFailed: 'Richiesta non riuscita',
  requestFailedCheckNetwork: 'Richiesta non riuscita. Controlla la connessione di rete.',
};
