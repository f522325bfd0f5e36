/*
 * Supplies the French app name and the messages for nearby-device permission, missing network and
 * failed requests; only the permission text is a function, because it needs the app name.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  allowNearbyDevicesPermission: (appName) =>
    `Autorisez l’accès aux appareils à proximité dans « Paramètres > Applis > ${appName} > Autorisations ».`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Accès aux appareils à proximité désactivé',
  networkUnavailableLimited: 'Pas de réseau. Certaines fonctions sont limitées.',
  requestFailed: 'Échec de la requête',
  requestFailedCheckNetwork: 'Échec de la requête. Vérifiez votre connexion au réseau.',
};
