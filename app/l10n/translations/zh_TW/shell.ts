/*
 * Traditional Chinese texts for request errors, limited network use and the nearby-devices
 * permission, whose path includes the given app name.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  allowNearbyDevicesPermission: (appName) =>
    `請在「設定 > 應用程式 > ${appName} > 權限」中允許「附近裝置」權限。`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: '「附近裝置」權限未開啟',
  networkUnavailableLimited: '網路無法使用，部分功能將受限。',
  requestFailed: '要求失敗',
  requestFailedCheckNetwork: '要求失敗，請檢查網路是否可用',
};
