/*
 * Holds the Vietnamese texts for bringing a device onto Wi-Fi, either over Bluetooth or through
 * the hotspot of the device itself. Instructions for both ways stand side by side, and the caller
 * picks between them by key. Network prefix and password are handed in by the caller, so neither
 * is fixed in the wording.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Nhấn nút “AP/STA” của thiết bị hơn 5 giây cho đến khi đèn báo xanh lục nháy. Thiết bị sẵn sàng cấu hình mạng (qua Bluetooth).',
  apStaShortPressApMode:
    'Nhấn nhanh nút “AP/STA” của thiết bị. Khi đèn báo xanh lam sáng, thiết bị sẵn sàng cấu hình mạng (qua AP).',
  chooseWifi: 'Chọn mạng Wi-Fi',
  configureToCurrentNetwork: 'Kết nối với mạng hiện tại:',
  // The underscore and the “xxx” are added here, so the prefix has to come without them: “Lamp” is
  // shown as “Lamp_xxx”.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Dùng Bluetooth dễ hơn. Nếu dùng điểm phát, hãy kết nối máy tính đang chạy Corvalo với Wi-Fi “${ssidPrefix}_xxx” (mật khẩu là ${password}). Sau đó, bước này sẽ tự tiếp tục.`,
  connected: 'Đã kết nối',
  // Takes the same two values as the text for computers, but asks the user to come back to the
  // app, whereas the other one promises that the step goes on by itself.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Hãy kết nối Wi-Fi của điện thoại với điểm phát của thiết bị “${ssidPrefix}_xxx” (mật khẩu là ${password}), rồi quay lại “Corvalo”.`,
  connectToDeviceHotspot: 'Kết nối với điểm phát của thiết bị',
  connectToHotspotFirst: 'Hãy kết nối với điểm phát của thiết bị trước.',
  deviceNetworkStatus: 'Trạng thái mạng của thiết bị',
  deviceOnlySupports24GhzWifi: 'Thiết bị này chỉ hỗ trợ Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Nhập mật khẩu Wi-Fi',
  exitWifiConfigurationConfirm:
    'Nếu thoát cấu hình Wi-Fi, bạn sẽ không dùng được tính năng trực tuyến. Bạn có chắc muốn thoát không?',
  hotspotWithoutCable:
    'Nếu máy tính đó không có cáp mạng, hãy mở Corvalo ngay trên máy tính để làm bước này.',
  later: 'Để sau',
  notConnected: 'Chưa kết nối',
  notSignedInLocalControlOnly:
    'Bạn chưa đăng nhập. Sau khi thiết lập, thiết bị chỉ điều khiển được trong mạng nội bộ, không qua đám mây hay trợ lý giọng nói.',
  reconfigure: 'Thiết lập lại',
  setWifi: 'Đặt Wi-Fi',
  setUpOverBluetooth: 'Thiết lập qua Bluetooth',
  setUpOverHotspot: 'Thiết lập qua điểm phát của đèn',
  useBluetooth: 'Dùng Bluetooth',
  useHotspot: 'Dùng điểm phát',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Cấu hình Wi-Fi',
  wifiConnectionFailed: 'Kết nối Wi-Fi thất bại',
  wifiNotJoinedHint: 'Kiểm tra mật khẩu và xem bộ định tuyến có ở gần không, rồi thử lại.',
  wifiNetwork: 'Mạng Wi-Fi',
};
