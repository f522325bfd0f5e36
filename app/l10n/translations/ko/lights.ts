/*
 * Korean texts for the state of a light: how it is connected, why it cannot be reached and what
 * the user can try. Many problems come as a pair, a title function that takes the light's name and
 * a hint to show with it. The two long troubleshooting texts are single strings whose steps are
 * split by \n.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: '홈으로 돌아가기',
  backward: '뒤로',
  blue: '파란색',
  // The name stands before a colon, as in the other titles here, which avoids a particle that
  // would depend on its last sound.
  cantJoinMesh: (name) => `${name}: 메시 네트워크에 참여할 수 없음`,
  cantJoinMeshHint:
    '이 앱의 호스트를 운영하는 사람이 제조사가 새 조명용으로 제공하는 키를 설정해야 합니다.',
  cloudConnection: '클라우드 연결',
  cloudConnectionAvailable: '클라우드 연결을 사용할 수 있음',
  cloudConnectionLostTips:
    '클라우드 연결 끊김:\n1. 네트워크가 작동하는지 확인하세요\n2. 기기가 Wi-Fi 핫스팟에서 너무 멀지 않은지 확인하세요\n3. 기기를 최신 버전으로 업데이트해 보세요\n4. 기기를 다시 시작해 보세요\n5. 네트워크를 다시 설정해 보세요',
  connectedOverBluetooth: '블루투스로 연결됨',
  connectedOverInternet: '인터넷으로 연결됨',
  connectedOverMesh: '메시 네트워크로 연결됨',
  connectedOverWifi: 'Wi-Fi로 연결됨',
  controllerNotBoundToAccount:
    '컨트롤러가 내 계정에 등록되어 있지 않습니다. 클라우드나 음성 비서로 제어하려면 기기의 네트워크를 다시 설정하세요',
  creative: '만들기',
  deviceConnectedToCloud: '기기가 클라우드에 연결되었습니다',
  deviceInUse: (name) => `${name}: 사용 중`,
  // Takes the phone that holds the connection, not the light; the light's name belongs in
  // deviceInUse.
  deviceInUseHint: (phone) =>
    `다른 휴대전화에서 사용 중입니다: ${phone}. 사용이 끝나면 바로 연결됩니다.`,
  deviceIsUpdating: (name) => `${name}: 새 펌웨어 설치 중`,
  deviceIsUpdatingHint: '몇 분 정도 걸립니다. 끝나면 바로 연결됩니다.',
  deviceNotConnectedToNetworkYet: '기기가 아직 네트워크에 연결되지 않았습니다',
  deviceNotGenuine: (name) => `${name}: 정품인지 확인할 수 없음`,
  deviceNotGenuineHint: '전원을 껐다가 켠 후 다시 시도해 주세요.',
  deviceRefuses: (name) => `${name}: 연결이 거부됨`,
  devicesDisconnected: (count) => `기기 ${count}개 연결 끊김`,
  deviceUnreachable: (name) => `${name}: 응답 없음`,
  deviceUnreachableHint: '전원이 켜져 있고 가까이 있는지 확인한 후 다시 시도해 주세요.',
  doYouWantToDisconnect: '연결을 끊으시겠습니까?',
  editColor: '색 편집',
  failedToConnectToWifiTips:
    'Wi-Fi 연결 실패:\n1. 기기가 Wi-Fi 핫스팟에서 너무 멀지 않은지 확인하세요\n2. 공유기의 기기 수가 한도에 도달하지 않았는지 확인하세요\n3. 공유기가 기기를 차단하지 않는지 확인하세요\n4. 기기의 전력이 충분한지 확인하세요\n5. 기기를 최신 버전으로 업데이트해 보세요\n6. 기기를 다시 시작해 보세요\n7. 네트워크를 다시 설정해 보세요',
  favorites: '즐겨찾기',
  green: '초록색',
  // Joins two texts that are already translated, keeping the colon and its spacing in the
  // translation, where a language can change them.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: '매트릭스',
  motor: '모터',
  newVersion: '새 버전',
  notSignedInCloudControlUnavailable:
    '로그인하지 않았습니다. 클라우드와 음성 비서로 제어할 수 없습니다',
  playlist: '재생목록',
  powerOffRebootAndRetry: '기기 전원을 껐다가 켠 후 다시 시도해 주세요.',
  red: '빨간색',
  successfullyConnectedToWifi: (ssid) => `Wi-Fi에 연결됨: ${ssid}`,
  tutorial: '사용법',
  white: '흰색',
  wifiConnected: 'Wi-Fi 연결됨',
  wifiNotConnected: 'Wi-Fi 연결 안 됨',
};
