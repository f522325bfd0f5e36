/*
 * Simplified Chinese texts for request errors, limited network use and the nearby-devices
 * permission, whose path includes the given app name.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  allowNearbyDevicesPermission: (appName) =>
    `请前往"设置 > 应用 > ${appName} > 权限"打开 附近设备 权限`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: '附近设备 权限未开启',
  networkUnavailableLimited: '网络不可用，部分功能将受限。',
  requestFailed: '请求失败',
  requestFailedCheckNetwork: '请求失败，请检查网络是否可用',
};
