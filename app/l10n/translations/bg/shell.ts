/*
 * Supplies the Bulgarian app name and the general notices about permissions, a missing network and
 * failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The name comes from the caller, not from the `appName` entry below.
  allowNearbyDevicesPermission: (appName) =>
    `Разрешете достъпа до устройства наблизо: „Настройки > Приложения > ${appName} > Разрешения“.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Няма достъп до устройства наблизо',
  networkUnavailableLimited: 'Няма мрежа. Някои функции не са достъпни.',
  requestFailed: 'Заявката не успя',
  requestFailedCheckNetwork: 'Заявката не успя. Проверете връзката си с мрежата.',
};
