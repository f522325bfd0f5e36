/*
 * Supplies Turkish texts for app-wide notices: missing network, failed requests and access to
 * nearby devices.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The quoted menu path is followed by hand in the phone settings, so appName has to match the
  // name listed there.
  allowNearbyDevicesPermission: (appName) =>
    `Yakındaki cihazlar iznini verin: “Ayarlar > Uygulamalar > ${appName} > İzinler”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Yakındaki cihazlara erişim yok',
  networkUnavailableLimited: 'Ağ yok, bazı özellikler kullanılamaz.',
  requestFailed: 'İstek başarısız oldu',
  requestFailedCheckNetwork: 'İstek başarısız oldu. Ağ bağlantınızı kontrol edin.',
};
