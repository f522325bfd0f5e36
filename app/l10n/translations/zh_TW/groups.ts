/*
 * Traditional Chinese texts for creating a group, changing its members and reporting what failed.
 * Values are inserted unchanged, so the caller has already counted the devices and put the names
 * together.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `請至少選擇 ${fewest} 個`,
  chooseBetween: ({ fewest, most }) => `請選擇 ${fewest} 到 ${most} 個`,
  chooseDevicesOf: (modelName) => `選擇 ${modelName} 裝置`,
  couldNotJoin: (names) => `無法連線到 ${names}，未加入群組。等它們恢復後再新增。`,
  createAgain: '重新建立',
  deleteSelectedGroups: (count) => `要刪除所選的 ${count} 個群組嗎？`,
  devicesFailedToAdd: (count) => `${count} 個裝置新增失敗`,
  devicesGroupedResult: ({ count, failed }) => `${count} 個裝置已加入群組，${failed} 個失敗。`,
  enterGroupName: '輸入群組名稱',
  failedToCreateDeviceGroup: '無法建立裝置群組。',
  groupDeletedElsewhere: '這個群組已在另一支手機上刪除。要用所選的燈重新建立嗎？',
  groupNameCannotBeBlank: '群組名稱不能空白！',
  hideOffline: '隱藏離線裝置',
  // Removal can't reach these lights yet, so the question warns that they go on switching with the
  // group until they are connected again.
  leavesGroupLater: (names) =>
    `無法連線到 ${names}。恢復連線之前，它們仍會隨群組開關。仍要移除嗎？`,
  noDevicesOf: (modelName) => `沒有 ${modelName} 裝置`,
  noModelsSupportGrouping: '找不到支援群組的型號',
  // Asks about a single device, without that warning.
  removeDeviceFromGroupConfirm: (deviceName) => `要將「${deviceName}」從裝置群組移除嗎？`,
  secondLightMissing: '還缺一盞燈',
  secondLightMissingHint: '一個群組至少需要兩盞同型號的燈。',
  selectDeviceType: '選擇裝置類型',
  setNameForNewGroup: '為新的裝置群組命名',
  singleOption: '  （單選）',
};
