/*
 * Supplies Russian texts for missing network or nearby-device access and for failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The name stands inside the settings path, as the user will meet it there.
  allowNearbyDevicesPermission: (appName) =>
    `Разрешите доступ к устройствам поблизости: «Настройки > Приложения > ${appName} > Разрешения».`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Нет доступа к устройствам поблизости',
  networkUnavailableLimited: 'Нет сети, некоторые функции недоступны.',
  requestFailed: 'Запрос не выполнен',
  requestFailedCheckNetwork: 'Запрос не выполнен. Проверьте подключение к сети.',
};
