/*
 * Simplified Chinese texts for lists, accounts, groups and common actions.
 */
import type { FirstTexts } from '../../en/first';

export const first: Partial<FirstTexts> = {
  add: '添加',
  all: '所有',
  current: '当前',
  processing: '执行中...',
  saved: '保存颜色',
  // The name lands inside the settings path: “Demo” gives “设置 > 应用 > Demo > 权限”.
  allowNearbyDevicesPermission: (appName) =>
    `请前往"设置 > 应用 > ${appName} > 权限"打开 附近设备 权限`,
  nearbyDevicesAccessNotEnabled: '附近设备 权限未开启',
  ignore: '忽略',
  pixels: '点数',
  yourAccount: '账号',
  deviceList: '设备列表',
  getStarted: '立即体验',
  me: '我的',
  noDevices: '您还没有添加设备',
  noGroups: '您还没有添加分组',
  updatingNoEllipsis: '升级中',
};
