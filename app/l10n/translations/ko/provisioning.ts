import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    '초록색 표시등이 깜박일 때까지 기기의 "AP/STA" 버튼을 5초 이상 누르면 네트워크 설정 상태(블루투스)가 됩니다.',
  apStaShortPressApMode:
    '기기의 "AP/STA" 버튼을 짧게 눌러 파란색 표시등이 켜지면 네트워크 설정 상태(AP)가 됩니다.',
  chooseWifi: '어느 Wi-Fi에 연결할까요?',
  cloudConnection: '클라우드 연결',
  cloudConnectionAvailable: '클라우드 연결을 사용할 수 있음',
  cloudConnectionLostTips:
    '클라우드 연결 끊김:\n1. 네트워크가 작동하는지 확인하세요\n2. 기기가 Wi-Fi 핫스팟에서 너무 멀지 않은지 확인하세요\n3. 기기를 최신 버전으로 업데이트해 보세요\n4. 기기를 다시 시작해 보세요\n5. 네트워크를 다시 설정해 보세요',
  configureToCurrentNetwork: '현재 네트워크에 설정: ',
  connected: '연결됨',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `휴대전화의 Wi-Fi를 기기의 핫스팟 "${ssidPrefix}_xxx"(비밀번호: ${password})에 연결한 후 "Corvalo"로 돌아오세요.`,
  connectToDeviceHotspot: '기기 핫스팟에 연결',
  connectToHotspotFirst: '먼저 기기의 핫스팟에 연결하세요.',
  controllerNotBoundToAccount:
    '컨트롤러가 내 계정에 등록되어 있지 않습니다. 클라우드나 음성 비서로 제어하려면 기기의 네트워크를 다시 설정하세요',
  deviceConnectedToCloud: '기기가 클라우드에 연결되었습니다',
  deviceNetworkStatus: '기기 네트워크 상태',
  deviceNotConnectedToNetworkYet: '기기가 아직 네트워크에 연결되지 않았습니다',
  deviceOnlySupports24GhzWifi: '이 기기는 2.4GHz Wi-Fi만 지원합니다.',
  enterWifiPassword: 'Wi-Fi 비밀번호 입력',
  exitWifiConfigurationConfirm:
    'Wi-Fi 설정을 끝내면 온라인 기능을 사용할 수 없습니다. 나가시겠습니까?',
  failedToConnectToWifiTips:
    'Wi-Fi 연결 실패:\n1. 기기가 Wi-Fi 핫스팟에서 너무 멀지 않은지 확인하세요\n2. 공유기의 기기 수가 한도에 도달하지 않았는지 확인하세요\n3. 공유기가 기기를 차단하지 않는지 확인하세요\n4. 기기의 전력이 충분한지 확인하세요\n5. 기기를 최신 버전으로 업데이트해 보세요\n6. 기기를 다시 시작해 보세요\n7. 네트워크를 다시 설정해 보세요',
  later: '나중에',
  notConnected: '연결 안 됨',
  notSignedInCloudControlUnavailable:
    '로그인하지 않았습니다. 클라우드와 음성 비서로 제어할 수 없습니다',
  notSignedInLocalControlOnly:
    '로그인하지 않았습니다. 설정 후 기기는 로컬 네트워크에서만 제어할 수 있으며 클라우드나 음성 비서로는 제어할 수 없습니다',
  reconfigure: '다시 설정',
  setWifi: 'Wi-Fi 설정',
  setUpOverBluetooth: '블루투스로 설정',
  setUpOverHotspot: '핫스팟으로 설정',
  successfullyConnectedToWifi: (ssid) => `Wi-Fi에 연결됨: ${ssid}`,
  useBluetooth: '블루투스 사용',
  useHotspot: '핫스팟 사용',
  wifiConfiguration: 'Wi-Fi 설정',
  wifiConnected: 'Wi-Fi 연결됨',
  wifiConnectionFailed: 'Wi-Fi 연결 실패',
  wifiNotConnected: 'Wi-Fi 연결 안 됨',
  wifiNotJoinedHint: '비밀번호가 맞는지, 공유기가 가까이 있는지 확인한 후 다시 시도해 주세요.',
  wifiNetwork: 'Wi-Fi 네트워크',
};
