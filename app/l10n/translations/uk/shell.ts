/*
 * Supplies Ukrainian texts for app-wide notices: missing network, failed requests and access to
 * nearby devices.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // Spells out the settings path, in which appName has to match the entry on the phone.
  allowNearbyDevicesPermission: (appName) =>
    `Дозвольте доступ до пристроїв поблизу в меню «Налаштування > Застосунки > ${appName} > Дозволи».`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Немає доступу до пристроїв поблизу',
  networkUnavailableLimited: 'Немає мережі. Деякі функції обмежено.',
  requestFailed: 'Запит не виконано',
  requestFailedCheckNetwork: 'Запит не виконано. Перевірте з’єднання з мережею.',
};
