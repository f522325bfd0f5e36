/*
 * Korean texts for creating, changing and deleting light groups, with names and counts filled in
 * by functions.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `${fewest}개 이상 선택하세요`,
  chooseBetween: ({ fewest, most }) => `${fewest}~${most}개를 선택하세요`,
  chooseDevicesOf: (modelName) => `${modelName} 기기 선택`,
  // The names follow a colon, so no particle has to match the ending of the last name, and one
  // name or several read equally well.
  couldNotJoin: (names) => `연결할 수 없어 그룹에 넣지 못함: ${names}. 연결되면 추가하세요.`,
  createAgain: '다시 만들기',
  deleteSelectedGroups: (count) => `선택한 그룹 ${count}개를 삭제하시겠습니까?`,
  devicesFailedToAdd: (count) => `기기 ${count}개를 추가하지 못했습니다`,
  // Here count means lights that joined and failed those that did not, so the two must not
  // overlap.
  devicesGroupedResult: ({ count, failed }) =>
    `완료. 기기 ${count}개를 그룹에 넣었고 ${failed}개는 실패했습니다.`,
  enterGroupName: '그룹 이름 입력',
  failedToCreateDeviceGroup: '기기 그룹을 만들지 못했습니다.',
  groupDeletedElsewhere: '다른 휴대전화에서 이 그룹을 삭제했습니다. 선택한 조명으로 다시 만들까요?',
  groupNameCannotBeBlank: '그룹 이름을 입력하세요!',
  hideOffline: '오프라인 숨기기',
  leavesGroupLater: (names) =>
    `연결할 수 없음: ${names}. 다시 연결될 때까지는 그룹과 함께 켜지고 꺼집니다. 그래도 제거할까요?`,
  noDevicesOf: (modelName) => `${modelName} 기기 없음`,
  noModelsSupportGrouping: '그룹을 지원하는 모델이 없습니다',
  // Korean picks 을 or 를 by the final sound of the name, which is unknown here, so both are
  // written.
  removeDeviceFromGroupConfirm: (deviceName) => `"${deviceName}"을(를) 기기 그룹에서 제거할까요?`,
  secondLightMissing: '조명이 하나 더 필요합니다',
  secondLightMissingHint: '그룹에는 같은 모델의 조명이 두 개 이상 필요합니다.',
  selectDeviceType: '기기 종류 선택',
  setNameForNewGroup: '새 기기 그룹의 이름을 정하세요',
  singleOption: '  (하나만 선택)',
};
