/*
 * Hong Kong Chinese labels for favorites, layout, transitions and widths, all of them fixed
 * strings.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  cannotBeAddedToFavorites: '無法加入收藏',
  changeLayout: '更改佈局',
  strokeWidth: '筆畫闊度',
  transitionAnimation: '過渡動畫',
  transitionSpeed: '過渡速度',
  transitionWithInterval: '間隔過渡',
  undo: '還原',
  waveWidth: '波闊',
  selectDeviceOrGroup: '選擇裝置/分組',
};
