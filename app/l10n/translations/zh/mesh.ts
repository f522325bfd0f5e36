/*
 * Provides the Simplified Chinese wording for pairing Mesh lights and binding them to the zones of
 * a remote control. The pairing notes are one string with line breaks inside, so a view has to
 * keep those breaks for the three numbered points to stand apart.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: '指示灯呼吸 - 正在配网',
  indicatorFlashesRapidlyAbnormal: '若指示灯快速闪烁，表示配网异常',
  indicatorOffProvisioningCompleted: '指示灯熄灭 - 配网完成',
  longPressProvisioningButton: '长按“配网”键开始配网',
  meshKeysLost: '无法再读取 Mesh 灯的密钥。请恢复应用数据文件夹的副本，或者重置这些灯后重新添加。',
  oneTouchProvisioningNotes:
    '1. QMSAK 系列需要 V2.3 及以上固件，QMSBK 系列需要 V2.4 及以上固件，才支持“一键配网”功能；\n2. 配网会在 90 秒后自动结束。如果附近还有未配网的设备，可再次长按该键继续配网；\n3. 配网过程中无法控制其他设备。可再次按下配网键结束配网。',
  oneTouchProvisioningZoneRemote: '一键配网 分区遥控',
  openRemoteControl: '打开遥控器',
  provisioningGuide: '配网指南',
  rebind: '重新绑定',
  remoteForgetsLight: '请重新为遥控器选择这盏灯',
  // Meant for a light that has joined again: its former zone button no longer works, and the text
  // says so.
  remoteForgetsLightHint: (name) =>
    `${name} 已重新加入 Mesh 网络。如果之前用分区按键开关它，现在该按键已失效。`,
  selectDeviceOrGroup: '选择设备或分组',
  stepNumber: (step) => `第 ${step} 步`,
  unbind: '解绑',
  notToldToLeaveMesh: (names) => `无法连接 ${names}。请先重置灯，再交给他人使用。`,
  goodToKnow: '温馨提示',
  noMeshLights: '您的 Mesh 网络中没有灯',
  noMeshLightsHint: '请先添加一盏灯，遥控器的分区就能开关它。',
  zoneIsFree: '未绑定',
  zoneOf: ({ zone, target }) => `分区 ${zone}：${target}`,
  zoneTargetUnknown: '不在您的灯中',
  zoneButtons: '分区按键',
};
