/*
 * Spanish wording for the app's name, its nearby-devices permission and failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // appName is a step in the quoted settings path, so it must match the phone's app list.
  allowNearbyDevicesPermission: (appName) =>
    `Permite el acceso a dispositivos cercanos en “Ajustes > Apps > ${appName} > Permisos”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Sin acceso a dispositivos cercanos',
  networkUnavailableLimited: 'No hay red. Algunas funciones no estarán disponibles.',
  requestFailed: 'La solicitud ha fallado',
  requestFailedCheckNetwork: 'La solicitud ha fallado. Comprueba que hay red.',
};
