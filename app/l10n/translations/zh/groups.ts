/*
 * Simplified Chinese texts for choosing devices, naming a group and reporting how grouping went.
 * Counts, names and models are passed in by the caller and inserted unchanged.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `请至少选择 ${fewest} 个`,
  chooseBetween: ({ fewest, most }) => `请选择 ${fewest} 到 ${most} 个`,
  chooseDevicesOf: (modelName) => `选择 ${modelName} 设备`,
  couldNotJoin: (names) => `无法连接 ${names}，未加入分组。等它们恢复后再添加。`,
  createAgain: '重新创建',
  deleteSelectedGroups: (count) => `删除所选的 ${count} 个分组吗？`,
  devicesFailedToAdd: (count) => `${count}个设备添加失败`,
  // Both numbers are shown as they come, so count has to be the successes and not the total: of
  // four devices with one failure, pass 3 and 1.
  devicesGroupedResult: ({ count, failed }) => `${count}个设备分组成功，${failed}个失败。`,
  enterGroupName: '请输入分组名称',
  failedToCreateDeviceGroup: '创建设备分组失败!',
  groupDeletedElsewhere: '此分组已在另一部手机上删除。要用所选的灯重新创建吗？',
  groupNameCannotBeBlank: '分组名称不能为空！',
  hideOffline: '隐藏离线设备',
  noDevicesOf: (modelName) => `没有 ${modelName} 设备`,
  noModelsSupportGrouping: '未发现支持分组的型号',
  secondLightMissing: '还缺一盏灯',
  secondLightMissingHint: '一个分组至少需要两盏同型号的灯。',
  selectDeviceType: '选择设备类型',
  setNameForNewGroup: '为新的设备分组命名',
  singleOption: '  （单选）',
};
