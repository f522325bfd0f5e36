/*
 * Japanese texts for creating, changing and deleting light groups. Fixed strings serve as labels
 * and hints, while functions place names and counts into whole sentences. Japanese nouns take no
 * plural, so one sentence serves every count.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `${fewest}台以上選んでください`,
  chooseBetween: ({ fewest, most }) => `${fewest}〜${most}台選んでください`,
  chooseDevicesOf: (modelName) => `${modelName}のデバイスを選択`,
  couldNotJoin: (names) =>
    `${names}に接続できず、グループに入れませんでした。つながるようになったら追加してください。`,
  createAgain: 'もう一度作成',
  deleteSelectedGroups: (count) => `選択した${count}個のグループを削除しますか？`,
  devicesFailedToAdd: (count) => `${count}台を追加できませんでした`,
  // The sentence reports count as lights already added and failed apart from them, so count must
  // exclude the failures: 3 and 1 read 3台 added, 1台 failed.
  devicesGroupedResult: ({ count, failed }) =>
    `${count}台をグループに追加しました。${failed}台は失敗しました。`,
  enterGroupName: 'グループ名を入力',
  failedToCreateDeviceGroup: 'グループを作成できませんでした。',
  groupDeletedElsewhere:
    'このグループは別のスマホで削除されました。選んだライトでもう一度作成しますか？',
  groupNameCannotBeBlank: 'グループ名を入力してください！',
  hideOffline: 'オフラインを隠す',
  leavesGroupLater: (names) =>
    `${names}に接続できません。つながるまでは、グループと一緒にオン・オフされます。それでも外しますか？`,
  noDevicesOf: (modelName) => `${modelName}のデバイスがありません`,
  noModelsSupportGrouping: 'グループにできるモデルが見つかりません',
  removeDeviceFromGroupConfirm: (deviceName) =>
    `「${deviceName}」をデバイスグループから削除しますか？`,
  secondLightMissing: 'ライトがもう1台必要です',
  secondLightMissingHint: 'グループには同じモデルのライトが2台以上必要です。',
  selectDeviceType: 'デバイスの種類を選択',
  setNameForNewGroup: '新しいグループの名前を設定',
  singleOption: '  （1つだけ選択）',
};
