/*
 * Supplies the Vietnamese wording for pairing Mesh lights and for assigning lights to the zone
 * buttons of a remote control. Plain entries are ready to show, while those that need a name, a
 * step or a zone are functions that build the sentence when called. The English table lends its
 * type alone, so nothing of it is loaded from here at run time.
 */
import type { mesh as english } from '../../en/mesh';

/**
 * Partial lets a key be left out, so whoever reads the table must expect undefined, but a key that
 * English lacks fails the type check.
 */
export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Đèn báo sáng tối dần: đang ghép nối',
  indicatorFlashesRapidlyAbnormal: 'Nếu đèn báo nháy nhanh, việc ghép nối có lỗi',
  indicatorOffProvisioningCompleted: 'Đèn báo tắt: đã ghép nối xong',
  longPressProvisioningButton: 'Nhấn giữ nút “Provisioning” để bắt đầu ghép nối',
  meshKeysLost:
    'Không còn đọc được khóa của các đèn Mesh. Hãy khôi phục một bản sao thư mục dữ liệu của ứng dụng, hoặc đặt lại các đèn rồi thêm lại.',
  oneTouchProvisioningNotes:
    '1. Để ghép nối một chạm, dòng QMSAK cần firmware V2.3 trở lên, dòng QMSBK cần firmware V2.4 trở lên;\n2. Việc ghép nối tự kết thúc sau 90 giây. Nếu vẫn còn thiết bị ở gần chưa ghép nối, hãy nhấn giữ nút lần nữa để tiếp tục;\n3. Trong lúc ghép nối, không điều khiển được thiết bị khác. Nhấn lại nút để kết thúc.',
  oneTouchProvisioningZoneRemote: 'Ghép nối một chạm và điều khiển theo vùng',
  openRemoteControl: 'Mở điều khiển từ xa',
  provisioningGuide: 'Hướng dẫn ghép nối',
  rebind: 'Đổi',
  remoteForgetsLight: 'Hãy chọn lại đèn này cho điều khiển từ xa',
  remoteForgetsLightHint: (name) =>
    `${name} vừa tham gia lại mạng Mesh. Nếu trước đây một nút vùng bật tắt đèn này thì bây giờ không còn nữa.`,
  selectDeviceOrGroup: 'Chọn thiết bị hoặc nhóm',
  stepNumber: (step) => `Bước ${step}`,
  unbind: 'Bỏ gắn',
  notToldToLeaveMesh: (names) =>
    `Không liên lạc được với ${names}. Hãy đặt lại đèn trước khi người khác dùng.`,
  goodToKnow: 'Nên biết',
  noMeshLights: 'Không có đèn nào trong mạng Mesh của bạn',
  noMeshLightsHint: 'Hãy thêm một đèn trước, rồi một vùng của điều khiển từ xa có thể bật tắt đèn.',
  zoneIsFree: 'Trống',
  // Zone 2 with the target “Desk” reads “Vùng 2: Desk”.
  zoneOf: ({ zone, target }) => `Vùng ${zone}: ${target}`,
  zoneTargetUnknown: 'Không có trong số đèn của bạn',
  zoneButtons: 'Nút vùng',
};
