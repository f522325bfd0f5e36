/*
 * Korean notices about permissions, the network and failed requests.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The name passed in must match the app's entry in the phone's settings.
  allowNearbyDevicesPermission: (appName) =>
    `"설정 > 앱 > ${appName} > 권한"에서 근처 기기 권한을 허용해 주세요.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: '근처 기기 권한이 꺼져 있음',
  networkUnavailableLimited: '네트워크에 연결할 수 없어 일부 기능이 제한됩니다.',
  requestFailed: '요청 실패',
  requestFailedCheckNetwork: '요청에 실패했습니다. 네트워크 연결을 확인해 주세요',
};
