/*
 * Supplies the Vietnamese texts about a light's connection and state, together with colour names
 * and common labels. Blue and green are "xanh lam" and "xanh lục", and the second word must stay
 * because "xanh" alone can mean either. The two long Tips texts hold their numbered steps in one
 * string with newline characters, so line breaks must survive for them to read as lists.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: 'Về trang chủ',
  backward: 'Lùi',
  blue: 'Xanh lam',
  // The remedy in the hint is a secret key set by whoever runs the app's program, not something
  // done at the light.
  cantJoinMesh: (name) => `${name} không vào được mạng Mesh của bạn`,
  cantJoinMeshHint:
    'Người quản lý chương trình của ứng dụng này phải đặt khóa bí mật mà nhà sản xuất cấp cho đèn mới.',
  cloudConnection: 'Kết nối đám mây',
  cloudConnectionAvailable: 'Kết nối đám mây đã sẵn sàng',
  cloudConnectionLostTips:
    'Mất kết nối đám mây:\n1. Kiểm tra xem mạng có hoạt động không\n2. Đảm bảo thiết bị không quá xa điểm phát Wi-Fi\n3. Thử cập nhật thiết bị lên phiên bản mới nhất\n4. Thử khởi động lại thiết bị\n5. Thử thiết lập lại mạng',
  connectedOverBluetooth: 'Đã kết nối qua Bluetooth',
  connectedOverInternet: 'Đã kết nối qua internet',
  connectedOverMesh: 'Đã kết nối qua mạng Mesh',
  connectedOverWifi: 'Đã kết nối qua Wi-Fi',
  controllerNotBoundToAccount:
    'Bộ điều khiển chưa được liên kết với tài khoản của bạn. Để điều khiển qua đám mây hoặc trợ lý giọng nói, hãy thiết lập lại mạng.',
  creative: 'Sáng tạo',
  deviceConnectedToCloud: 'Thiết bị đã kết nối với đám mây',
  // Names the light that is taken; the hint after it names who has it.
  deviceInUse: (name) => `${name} đang được dùng`,
  // The argument is the other phone, so this must not be given the light's name.
  deviceInUseHint: (phone) =>
    `Điện thoại khác đang dùng: ${phone}. Bạn dùng được ngay khi thiết bị rảnh.`,
  // The light is busy for a few minutes rather than broken, which is why its hint offers no retry.
  deviceIsUpdating: (name) => `${name} đang nhận firmware mới`,
  deviceIsUpdatingHint: 'Việc này mất vài phút. Bạn dùng được ngay khi xong.',
  deviceNotConnectedToNetworkYet: 'Thiết bị chưa kết nối với mạng nào',
  // Says the device could not prove itself genuine, which is weaker than calling it a fake; the
  // hint accordingly suggests a restart and another try.
  deviceNotGenuine: (name) => `${name} không chứng minh được là hàng chính hãng`,
  deviceNotGenuineHint: 'Tắt rồi bật lại thiết bị, sau đó thử lại.',
  // The light answered and turned the connection down, unlike in deviceUnreachable.
  deviceRefuses: (name) => `${name} từ chối kết nối`,
  // One sentence serves all counts: 1 gives "1 thiết bị đã mất kết nối" and 5 changes only the
  // number.
  devicesDisconnected: (count) => `${count} thiết bị đã mất kết nối`,
  // No answer came at all, so the hint turns to power and distance.
  deviceUnreachable: (name) => `${name} không trả lời`,
  deviceUnreachableHint: 'Kiểm tra xem thiết bị có điện và đủ gần không, rồi thử lại.',
  doYouWantToDisconnect: 'Bạn có muốn ngắt kết nối không?',
  editColor: 'Sửa màu',
  failedToConnectToWifiTips:
    'Không kết nối được Wi-Fi:\n1. Đảm bảo thiết bị không quá xa điểm phát Wi-Fi\n2. Đảm bảo bộ định tuyến chưa đạt giới hạn thiết bị\n3. Đảm bảo bộ định tuyến không chặn thiết bị\n4. Đảm bảo thiết bị có đủ điện\n5. Thử cập nhật thiết bị lên phiên bản mới nhất\n6. Thử khởi động lại thiết bị\n7. Thử thiết lập lại mạng',
  favorites: 'Yêu thích',
  green: 'Xanh lục',
  // The order is label, then value, and both are printed as given, so the caller passes a label
  // already translated.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Ma trận',
  motor: 'Động cơ',
  newVersion: 'Phiên bản mới',
  notSignedInCloudControlUnavailable:
    'Bạn chưa đăng nhập. Không điều khiển được qua đám mây và trợ lý giọng nói.',
  playlist: 'Danh sách phát',
  powerOffRebootAndRetry: 'Tắt rồi bật lại thiết bị, sau đó thử lại.',
  red: 'Đỏ',
  // The network name comes last and unchanged, so the user can compare it with the name of their
  // own Wi-Fi.
  successfullyConnectedToWifi: (ssid) => `Đã kết nối với Wi-Fi: ${ssid}`,
  tutorial: 'Hướng dẫn',
  white: 'Trắng',
  wifiConnected: 'Đã kết nối Wi-Fi',
  wifiNotConnected: 'Chưa kết nối Wi-Fi',
};
