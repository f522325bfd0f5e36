/*
 * Supplies the Vietnamese texts for creating, changing and deleting groups of lights. Vietnamese
 * nouns do not change with number, so counts go straight into the sentences without a plural
 * helper.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Chọn ít nhất ${fewest}`,
  chooseBetween: ({ fewest, most }) => `Chọn từ ${fewest} đến ${most}`,
  chooseDevicesOf: (modelName) => `Chọn thiết bị ${modelName}`,
  // The names sit in the middle of the sentence, so a list must arrive already joined.
  couldNotJoin: (names) =>
    `Không liên lạc được với ${names} nên chưa vào nhóm. Hãy thêm khi thiết bị có mặt.`,
  createAgain: 'Tạo lại',
  // A single group is asked about without a number; other counts show it, so 3 gives "Xóa 3 nhóm
  // đã chọn?".
  deleteSelectedGroups: (count) =>
    count === 1 ? 'Xóa nhóm đã chọn?' : `Xóa ${count} nhóm đã chọn?`,
  devicesFailedToAdd: (count) => `Không thêm được ${count} thiết bị`,
  // Reports successes and failures separately: count 3 and failed 1 give "Đã nhóm 3 thiết bị, 1
  // thất bại".
  devicesGroupedResult: ({ count, failed }) =>
    `Xong. Đã nhóm ${count} thiết bị, ${failed} thất bại.`,
  enterGroupName: 'Nhập tên nhóm',
  failedToCreateDeviceGroup: 'Không tạo được nhóm thiết bị.',
  groupDeletedElsewhere:
    'Nhóm này đã bị xóa trên điện thoại khác. Tạo lại với các đèn bạn đã chọn?',
  groupNameCannotBeBlank: 'Tên nhóm không được để trống!',
  hideOffline: 'Ẩn thiết bị ngoại tuyến',
  // Warns that the lights still switch with the group until they reconnect, then asks whether to
  // remove them anyway.
  leavesGroupLater: (names) =>
    `Không liên lạc được với ${names}. Cho đến khi kết nối lại, đèn vẫn bật tắt theo nhóm. Vẫn xóa khỏi nhóm?`,
  noDevicesOf: (modelName) => `Không có thiết bị ${modelName}`,
  noModelsSupportGrouping: 'Không có mẫu nào ghép nhóm được',
  removeDeviceFromGroupConfirm: (deviceName) => `Xóa "${deviceName}" khỏi nhóm thiết bị?`,
  secondLightMissing: 'Còn thiếu đèn thứ hai',
  secondLightMissingHint: 'Một nhóm có ít nhất hai đèn cùng mẫu.',
  selectDeviceType: 'Chọn loại thiết bị',
  setNameForNewGroup: 'Đặt tên cho nhóm mới',
  singleOption: '  (chỉ chọn một)',
};
