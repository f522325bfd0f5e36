/*
 * Supplies the Vietnamese texts that introduce the app and guide the user through lost
 * connections, start problems, empty pages and Bluetooth trouble. Many are pairs of a short title
 * and a hint with the next step, so the two halves have to stay in agreement. The sentences that
 * take names or numbers need no plural forms, because Vietnamese words keep their shape.
 */
import type { guidance as english } from '../../en/guidance';

/**
 * The parameters carry no types of their own; they take them from the English object through this
 * annotation. Without it, strict type checking would reject them as implicitly any.
 */
export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Ánh sáng trong tầm tay',
  introTouchText: 'Chọn một màu, và căn phòng theo ngón tay bạn.',
  introMusicTitle: 'Hiệu ứng chuyển động cùng bạn',
  introMusicText: 'Sóng, tia lửa và ngọn lửa, theo nhịp nhạc của bạn.',
  introHomeTitle: 'Cả ngôi nhà ở một nơi',
  introHomeText:
    'Dây đèn, bảng đèn và bóng đèn: gộp các đèn cùng loại vào một nhóm và đổi cùng lúc.',
  hostLost: 'Ứng dụng bị mất kết nối',
  hostLostHint: 'Ứng dụng tự kết nối lại. Đèn của bạn vẫn giữ nguyên.',
  otherWindowTookOver: 'Corvalo đã mở ở cửa sổ khác',
  otherWindowTookOverHint: 'Trên mỗi điện thoại, mỗi lúc chỉ một cửa sổ điều khiển được đèn.',
  useHere: 'Dùng ở đây',
  tooManyPhones: 'Corvalo đang dùng trên quá nhiều điện thoại',
  tooManyPhonesHint: 'Hãy đóng trên một máy, và Corvalo tự mở ở đây.',
  startFailed: 'Corvalo chưa khởi động được',
  startFailedHint: 'Kiểm tra xem chương trình có đang chạy trên máy tính không, rồi thử lại.',
  storedDataDamaged:
    'Một phần dữ liệu đã lưu của ứng dụng bị hỏng và đã mất. Phần còn lại vẫn ở đây.',
  settingNotKept: 'Có thứ không lưu được và có thể bị quên. Máy tính của bạn còn chỗ trống không?',
  // The parts follow a colon in whatever order and with whatever separators the caller used. The
  // second sentence says the rest still works, so it suits a partial start only.
  startedIncomplete: (parts) =>
    `Các phần này không khởi động được: ${parts}. Phần còn lại vẫn hoạt động.`,
  pageCannotBeOpened: 'Không mở được trang này',
  computerWithoutNetworkHint:
    'Trước tiên, hãy kết nối máy tính đang chạy Corvalo với mạng của bạn.',
  noNetworkHint: 'Hãy kết nối điện thoại với cùng Wi-Fi như đèn của bạn.',
  nothingHereYet: 'Chưa có gì ở đây',
  nothingFound: 'Không tìm thấy gì',
  didNotWork: 'Không thành công. Hãy thử lại.',
  moveByKeyHint: 'Giữ Shift và nhấn phím mũi tên để di chuyển',
  // Position goes in without adjustment and must already count from 1: position 2 and count 5 give
  // "Đã chuyển đến vị trí 2 trên 5".
  movedTo: (place) => `Đã chuyển đến vị trí ${place.position} trên ${place.count}`,
  couldNotLoad: 'Không tải được',
  opensInBrowserOnly: 'Trang này chỉ mở trong trình duyệt',
  openInBrowser: 'Mở trong trình duyệt',
  // Opens by confirming that the light was added, then says it can be switched here although it
  // has no page yet.
  newLightWithoutPage: (name) =>
    `Đã thêm ${name}. Đèn này chưa có trang riêng, nhưng bạn có thể bật tắt ở đây.`,
  // Leaves out the confirmation, so it also suits a light added long ago.
  lightWithoutPage: (name) => `${name} chưa có trang riêng, nhưng bạn có thể bật tắt ở đây.`,
  noDevicesHint: 'Hãy bật bộ điều khiển và thêm vào đây.',
  bluetoothOff: 'Bluetooth đang tắt',
  bluetoothOffHint: 'Một số đèn chỉ tìm được qua Bluetooth.',
  allowAccess: 'Cho phép truy cập',
  allowBluetoothOfComputer:
    'Hãy cho phép Corvalo dùng Bluetooth trong phần cài đặt của máy tính đang chạy ứng dụng.',
  bluetoothOfComputerStaysOff:
    'Không bật được Bluetooth. Hãy thử trong phần cài đặt của máy tính đang chạy Corvalo.',
  bluetoothStaysOff: 'Không bật được Bluetooth. Hãy thử trong phần cài đặt của điện thoại.',
  // The names open the sentence as its subject, and the verb stays the same for one light or
  // several.
  changeNotReceived: (names) => `${names} chưa nhận được thay đổi cuối của bạn`,
};
