/*
 * Hong Kong Chinese texts for groups, network trouble and control from several phones or windows,
 * each a fixed string.
 */
import type { FirstTexts } from '../../en/first';

export const first: Partial<FirstTexts> = {
  exit: '退出',
  networkUnavailableLimited: '網絡無法使用，部分功能將受限。',
  requestFailedCheckNetwork: '要求失敗，請檢查網絡是否可用',
  introHomeText: '把燈條、燈板和燈具放進同一個分組，一起變換。',
  otherWindowTookOverHint: '每部手機一次只能用一個視窗控制燈光。',
  tooManyPhonesHint: '在其中一部手機上關閉它，這裡就會自動開啟。',
  deviceList: '設備列表',
  groupDevices: '將裝置分組',
  groups: '分組',
  noGroups: '沒有分組',
  yourAccount: '您的帳戶',
};
