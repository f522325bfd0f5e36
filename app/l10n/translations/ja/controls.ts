/*
 * Japanese labels for colours, the password toggle and a missing picture, all fixed strings.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'カラーコード',
  colorTemperature: '色温度',
  cyan: 'シアン',
  hidePassword: 'パスワードを隠す',
  orange: 'オレンジ',
  pictureUnavailable: '画像を表示できません',
  pink: 'ピンク',
  purple: '紫',
};
