/*
 * Korean texts for registering mesh lights and for tying lights or groups to a remote's zone
 * buttons. Fixed strings explain the lamp signals and the steps; functions add names, step numbers
 * and zones.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: '표시등이 천천히 밝아졌다 어두워짐 - 등록 중',
  indicatorFlashesRapidlyAbnormal: '표시등이 빠르게 깜박이면 등록에 문제가 있는 것입니다',
  indicatorOffProvisioningCompleted: '표시등이 꺼짐 - 등록 완료',
  longPressProvisioningButton: '"등록" 버튼을 길게 누르면 등록이 시작됩니다',
  meshKeysLost:
    '메시 조명의 키를 더 이상 읽을 수 없습니다. 앱 데이터 폴더의 사본을 복원하거나, 조명을 초기화한 뒤 다시 추가하세요.',
  oneTouchProvisioningNotes:
    '1. "원터치 등록" 기능을 사용하려면 QMSAK 시리즈는 V2.3 이상, QMSBK 시리즈는 V2.4 이상의 펌웨어가 필요합니다.\n2. 등록은 90초 후 자동으로 끝납니다. 근처에 등록되지 않은 기기가 남아 있으면 버튼을 다시 길게 눌러 계속할 수 있습니다.\n3. 등록하는 동안에는 다른 기기를 제어할 수 없습니다. 등록 버튼을 다시 누르면 등록이 끝납니다.',
  oneTouchProvisioningZoneRemote: '원터치 등록 및 구역별 리모컨 제어',
  openRemoteControl: '리모컨 열기',
  provisioningGuide: '등록 안내',
  rebind: '다시 등록',
  remoteForgetsLight: '리모컨에 다시 등록하세요',
  // Tells the user that a fresh join ends the old zone button assignment, which is why
  // remoteForgetsLight asks to register again.
  remoteForgetsLightHint: (name) =>
    `${name}: 메시 네트워크에 새로 참여했습니다. 전에 구역 버튼으로 켜고 껐다면 이제는 작동하지 않습니다.`,
  selectDeviceOrGroup: '기기 또는 그룹 선택',
  // The number comes before the word: step 2 gives 2단계.
  stepNumber: (step) => `${step}단계`,
  unbind: '등록 해제',
  notToldToLeaveMesh: (names) =>
    `연결할 수 없음: ${names}. 다른 사람이 사용하기 전에 조명을 초기화하세요.`,
  goodToKnow: '알아 두세요',
  noMeshLights: '메시 네트워크에 조명이 없습니다',
  noMeshLightsHint: '먼저 조명을 추가하면 리모컨의 구역으로 켜고 끌 수 있습니다.',
  zoneIsFree: '비어 있음',
  // Zone 2 with target 거실 gives 구역 2: 거실.
  zoneOf: ({ zone, target }) => `구역 ${zone}: ${target}`,
  zoneTargetUnknown: '내 조명에 없음',
  zoneButtons: '구역 버튼',
};
