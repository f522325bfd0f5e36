/*
 * Simplified Chinese labels for light colors, hiding a password and a picture that fails.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: '颜色代码',
  colorTemperature: '色温',
  cyan: '青光',
  hidePassword: '隐藏密码',
  orange: '橙光',
  pictureUnavailable: '图片无法显示',
  pink: '粉光',
  purple: '紫光',
};
