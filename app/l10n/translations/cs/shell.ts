/*
 * Supplies the Czech app name and the general notices about permissions, the network and failed
 * requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // `appName` here is the parameter, not the entry of that name below.
  allowNearbyDevicesPermission: (appName) =>
    `Povolte přístup k zařízením v okolí v „Nastavení > Aplikace > ${appName} > Oprávnění“.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Chybí přístup k zařízením v okolí',
  networkUnavailableLimited: 'Síť není dostupná. Některé funkce jsou omezené.',
  requestFailed: 'Požadavek selhal',
  requestFailedCheckNetwork: 'Požadavek selhal. Zkontrolujte připojení k síti.',
};
