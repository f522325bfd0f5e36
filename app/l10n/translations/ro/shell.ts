/*
 * Supplies Romanian texts for missing network or nearby-device access and for failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The name becomes one step of the settings path that the user follows.
  allowNearbyDevicesPermission: (appName) =>
    `Permite dispozitivele din apropiere în „Setări > Aplicații > ${appName} > Permisiuni”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Fără acces la dispozitivele din apropiere',
  networkUnavailableLimited: 'Nicio rețea. Unele funcții nu sunt disponibile.',
  requestFailed: 'Cererea a eșuat',
  requestFailedCheckNetwork: 'Cererea a eșuat. Verifică dacă ai rețea.',
};
