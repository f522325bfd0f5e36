/*
 * Japanese notices about permissions, the network and failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The path follows Android's settings menu, with appName as the entry to open.
  allowNearbyDevicesPermission: (appName) =>
    `「設定 > アプリ > ${appName} > 権限」で「付近のデバイス」を許可してください。`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: '「付近のデバイス」が許可されていません',
  networkUnavailableLimited: 'ネットワークに接続できないため、一部の機能が制限されます。',
  requestFailed: 'リクエストに失敗しました',
  requestFailedCheckNetwork: 'リクエストに失敗しました。ネットワーク接続を確認してください',
};
