/*
 * Portuguese texts for app-wide notices: no network, failed requests and missing access to nearby
 * devices.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // Spells out the path through the phone's settings; appName is the parameter, not the entry
  // below.
  allowNearbyDevicesPermission: (appName) =>
    `Permita o acesso a dispositivos por perto em “Configurações > Apps > ${appName} > Permissões”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Sem acesso a dispositivos por perto',
  networkUnavailableLimited: 'Sem rede. Algumas funções não estarão disponíveis.',
  requestFailed: 'A solicitação falhou',
  requestFailedCheckNetwork: 'A solicitação falhou. Veja se há rede.',
};
