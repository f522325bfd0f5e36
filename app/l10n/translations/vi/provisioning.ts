import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Nhấn nút “AP/STA” của thiết bị hơn 5 giây cho đến khi đèn báo xanh lục nháy. Thiết bị sẵn sàng cấu hình mạng (qua Bluetooth).',
  apStaShortPressApMode:
    'Nhấn nhanh nút “AP/STA” của thiết bị. Khi đèn báo xanh lam sáng, thiết bị sẵn sàng cấu hình mạng (qua AP).',
  chooseWifi: 'Chọn mạng Wi-Fi',
  cloudConnection: 'Kết nối đám mây',
  cloudConnectionAvailable: 'Kết nối đám mây đã sẵn sàng',
  cloudConnectionLostTips:
    'Mất kết nối đám mây:\n1. Kiểm tra xem mạng có hoạt động không\n2. Đảm bảo thiết bị không quá xa điểm phát Wi-Fi\n3. Thử cập nhật thiết bị lên phiên bản mới nhất\n4. Thử khởi động lại thiết bị\n5. Thử thiết lập lại mạng',
  configureToCurrentNetwork: 'Kết nối với mạng hiện tại:',
  connected: 'Đã kết nối',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Hãy kết nối Wi-Fi của điện thoại với điểm phát của thiết bị “${ssidPrefix}_xxx” (mật khẩu là ${password}), rồi quay lại “Corvalo”.`,
  connectToDeviceHotspot: 'Kết nối với điểm phát của thiết bị',
  connectToHotspotFirst: 'Hãy kết nối với điểm phát của thiết bị trước.',
  controllerNotBoundToAccount:
    'Bộ điều khiển chưa được liên kết với tài khoản của bạn. Để điều khiển qua đám mây hoặc trợ lý giọng nói, hãy thiết lập lại mạng.',
  deviceConnectedToCloud: 'Thiết bị đã kết nối với đám mây',
  deviceNetworkStatus: 'Trạng thái mạng của thiết bị',
  deviceNotConnectedToNetworkYet: 'Thiết bị chưa kết nối với mạng nào',
  deviceOnlySupports24GhzWifi: 'Thiết bị này chỉ hỗ trợ Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Nhập mật khẩu Wi-Fi',
  exitWifiConfigurationConfirm:
    'Nếu thoát cấu hình Wi-Fi, bạn sẽ không dùng được tính năng trực tuyến. Bạn có chắc muốn thoát không?',
  failedToConnectToWifiTips:
    'Không kết nối được Wi-Fi:\n1. Đảm bảo thiết bị không quá xa điểm phát Wi-Fi\n2. Đảm bảo bộ định tuyến chưa đạt giới hạn thiết bị\n3. Đảm bảo bộ định tuyến không chặn thiết bị\n4. Đảm bảo thiết bị có đủ điện\n5. Thử cập nhật thiết bị lên phiên bản mới nhất\n6. Thử khởi động lại thiết bị\n7. Thử thiết lập lại mạng',
  later: 'Để sau',
  notConnected: 'Chưa kết nối',
  notSignedInCloudControlUnavailable:
    'Bạn chưa đăng nhập. Không điều khiển được qua đám mây và trợ lý giọng nói.',
  notSignedInLocalControlOnly:
    'Bạn chưa đăng nhập. Sau khi thiết lập, thiết bị chỉ điều khiển được trong mạng nội bộ, không qua đám mây hay trợ lý giọng nói.',
  reconfigure: 'Thiết lập lại',
  setWifi: 'Đặt Wi-Fi',
  setUpOverBluetooth: 'Thiết lập qua Bluetooth',
  setUpOverHotspot: 'Thiết lập qua điểm phát của đèn',
  successfullyConnectedToWifi: (ssid) => `Đã kết nối với Wi-Fi: ${ssid}`,
  useBluetooth: 'Dùng Bluetooth',
  useHotspot: 'Dùng điểm phát',
  wifiConfiguration: 'Cấu hình Wi-Fi',
  wifiConnected: 'Đã kết nối Wi-Fi',
  wifiConnectionFailed: 'Kết nối Wi-Fi thất bại',
  wifiNotConnected: 'Chưa kết nối Wi-Fi',
  wifiNotJoinedHint: 'Kiểm tra mật khẩu và xem bộ định tuyến có ở gần không, rồi thử lại.',
  wifiNetwork: 'Mạng Wi-Fi',
};
