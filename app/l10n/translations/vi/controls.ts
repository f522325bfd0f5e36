/*
 * Supplies Vietnamese colour names and control labels; cyan needs its second word, as "xanh" alone
 * covers blue and green.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Mã màu',
  colorTemperature: 'Nhiệt độ màu',
  cyan: 'Xanh lơ',
  hidePassword: 'Ẩn mật khẩu',
  orange: 'Cam',
  pictureUnavailable: 'Không có ảnh',
  pink: 'Hồng',
  purple: 'Tím',
};
