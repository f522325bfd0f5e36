/*
 * Japanese texts for pairing mesh lights and for tying lights or groups to a remote's zone
 * buttons. The long pairing notes separate their numbered points with \n, so the view showing them
 * has to keep line breaks.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'ランプがゆっくり明滅 - ペアリング中',
  indicatorFlashesRapidlyAbnormal: 'ランプが速く点滅する場合は、ペアリングの異常です',
  indicatorOffProvisioningCompleted: 'ランプが消灯 - ペアリング完了',
  longPressProvisioningButton: '「ペアリング」ボタンを長押しすると始まります',
  meshKeysLost:
    'メッシュのライトのキーを読み取れなくなりました。アプリのデータフォルダーのコピーを元に戻すか、ライトをリセットして追加し直してください。',
  oneTouchProvisioningNotes:
    '1. 「ワンタッチペアリング」を使うには、QMSAKシリーズはV2.3以降、QMSBKシリーズはV2.4以降のファームウェアが必要です。\n2. ペアリングは90秒後に自動で終わります。未登録のデバイスが近くに残っている場合は、ボタンをもう一度長押しすると続けられます。\n3. ペアリング中は、ほかのデバイスを操作できません。ペアリングボタンをもう一度押すと終了できます。',
  oneTouchProvisioningZoneRemote: 'ワンタッチペアリングとゾーン操作',
  openRemoteControl: 'リモコンを開く',
  provisioningGuide: 'ペアリングガイド',
  rebind: '登録を変更',
  remoteForgetsLight: 'リモコンにもう一度登録してください',
  remoteForgetsLightHint: (name) =>
    `${name}はメッシュに参加し直しました。以前ゾーンボタンで操作していた場合、そのボタンでは操作できなくなっています。`,
  selectDeviceOrGroup: 'デバイスかグループを選択',
  stepNumber: (step) => `ステップ ${step}`,
  unbind: '登録を解除',
  // Shown for lights that could not be reached, so the sentence has to end with the reset the user
  // must do by hand.
  notToldToLeaveMesh: (names) =>
    `${names}に接続できませんでした。ほかの人が使う前に、ライトをリセットしてください。`,
  goodToKnow: '知っておくと便利',
  noMeshLights: 'メッシュネットワークにライトがありません',
  noMeshLightsHint: '先に追加すると、リモコンのゾーンで操作できます。',
  zoneIsFree: '空き',
  // Zone 2 with target キッチン gives ゾーン 2：キッチン.
  zoneOf: ({ zone, target }) => `ゾーン ${zone}：${target}`,
  zoneTargetUnknown: '登録されていないライト',
  zoneButtons: 'ゾーンボタン',
};
