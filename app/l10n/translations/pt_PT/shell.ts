/*
 * European Portuguese texts for failed requests and missing access to nearby devices.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // Only the app name varies; the surrounding settings path is fixed Portuguese.
  allowNearbyDevicesPermission: (appName) =>
    `Permita o acesso a dispositivos próximos em “Definições > Apps > ${appName} > Permissões”.`,
  nearbyDevicesAccessNotEnabled: 'Sem acesso a dispositivos próximos',
  requestFailed: 'O pedido falhou',
  requestFailedCheckNetwork: 'O pedido falhou. Veja se há rede.',
};
