/*
 * Vietnamese texts for failed requests, a missing network and the nearby-devices permission.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The parameter hides nothing: the entry appName below is a property, not a variable.
  allowNearbyDevicesPermission: (appName) =>
    `Hãy cho phép thiết bị ở gần trong “Cài đặt > Ứng dụng > ${appName} > Quyền”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Chưa có quyền truy cập thiết bị ở gần',
  networkUnavailableLimited: 'Không có mạng, một số tính năng bị hạn chế.',
  requestFailed: 'Yêu cầu thất bại',
  requestFailedCheckNetwork: 'Yêu cầu thất bại. Hãy kiểm tra mạng.',
};
