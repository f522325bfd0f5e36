/*
 * Provides the Traditional Chinese wording for pairing Mesh lights and binding them to the zones
 * of a remote control. The notes on pairing hold three numbered points in one string, parted by
 * line breaks that have to survive until they are drawn.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: '指示燈呼吸 - 配對進行中',
  indicatorFlashesRapidlyAbnormal: '如果指示燈快速閃爍，表示配對異常',
  indicatorOffProvisioningCompleted: '指示燈熄滅 - 配對完成',
  longPressProvisioningButton: '長按「配對」鍵開始配對',
  meshKeysLost: '無法再讀取 Mesh 燈的金鑰。請還原 App 資料夾的備份，或重設這些燈後重新新增。',
  oneTouchProvisioningNotes:
    '1. QMSAK 系列需要 V2.3 以上的韌體，QMSBK 系列需要 V2.4 以上的韌體，才支援「一鍵配對」功能；\n2. 配對會在 90 秒後自動結束。如果附近還有未配對的裝置，可以再次長按該鍵繼續配對；\n3. 配對期間無法控制其他裝置。可以再按一次配對鍵來結束配對。',
  oneTouchProvisioningZoneRemote: '一鍵配對，分區遙控',
  openRemoteControl: '開啟遙控器',
  provisioningGuide: '配對指南',
  rebind: '重新綁定',
  remoteForgetsLight: '請重新為遙控器選擇這盞燈',
  remoteForgetsLightHint: (name) =>
    `${name} 已重新加入 Mesh 網路。如果之前用分區按鍵開關它，現在該按鍵已失效。`,
  selectDeviceOrGroup: '選擇裝置/群組',
  stepNumber: (step) => `第 ${step} 步`,
  unbind: '解除綁定',
  // Says that the light must be reset before somebody else uses it, because it couldn't be
  // reached.
  notToldToLeaveMesh: (names) => `無法連線到 ${names}。請先重設燈，再交給別人使用。`,
  goodToKnow: '小提醒',
  noMeshLights: '您的 Mesh 網路中沒有燈',
  noMeshLightsHint: '請先新增一盞燈，遙控器的分區就能開關它。',
  zoneIsFree: '未使用',
  // Zone 3 with the target “Desk” reads “分區 3：Desk”.
  zoneOf: ({ zone, target }) => `分區 ${zone}：${target}`,
  zoneTargetUnknown: '不在您的燈之中',
  zoneButtons: '分區按鍵',
};
