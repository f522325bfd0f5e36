/*
 * Traditional Chinese labels for light colors, hiding a password and a picture that fails.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: '色碼',
  colorTemperature: '色溫',
  cyan: '青色',
  hidePassword: '隱藏密碼',
  orange: '橙色',
  pictureUnavailable: '無法顯示圖片',
  pink: '粉紅色',
  purple: '紫色',
};
