/*
 * Korean texts for putting a device on Wi-Fi, over Bluetooth or through the device's own hotspot.
 * The hotspot route has separate instructions for a computer and a phone, while network choice,
 * password and result texts serve both routes.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    '초록색 표시등이 깜박일 때까지 기기의 "AP/STA" 버튼을 5초 이상 누르면 네트워크 설정 상태(블루투스)가 됩니다.',
  apStaShortPressApMode:
    '기기의 "AP/STA" 버튼을 짧게 눌러 파란색 표시등이 켜지면 네트워크 설정 상태(AP)가 됩니다.',
  chooseWifi: '어느 Wi-Fi에 연결할까요?',
  configureToCurrentNetwork: '현재 네트워크에 설정: ',
  // The underscore and xxx are literal and stand for the varying end of the hotspot name. A prefix
  // ABC is shown as ABC_xxx, so the user looks for a name that starts that way.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `블루투스가 더 간편합니다. 핫스팟을 쓰려면 Corvalo가 실행 중인 컴퓨터를 Wi-Fi "${ssidPrefix}_xxx"(비밀번호: ${password})에 연결하세요. 그러면 여기서 자동으로 진행됩니다.`,
  connected: '연결됨',
  // Shows the hotspot password in readable form, because the user has to type it in the phone's
  // Wi-Fi settings.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `휴대전화의 Wi-Fi를 기기의 핫스팟 "${ssidPrefix}_xxx"(비밀번호: ${password})에 연결한 후 "Corvalo"로 돌아오세요.`,
  connectToDeviceHotspot: '기기 핫스팟에 연결',
  connectToHotspotFirst: '먼저 기기의 핫스팟에 연결하세요.',
  deviceNetworkStatus: '기기 네트워크 상태',
  deviceOnlySupports24GhzWifi: '이 기기는 2.4GHz Wi-Fi만 지원합니다.',
  enterWifiPassword: 'Wi-Fi 비밀번호 입력',
  exitWifiConfigurationConfirm:
    'Wi-Fi 설정을 끝내면 온라인 기능을 사용할 수 없습니다. 나가시겠습니까?',
  hotspotWithoutCable:
    '그 컴퓨터에 네트워크 케이블이 없으면 이 단계는 컴퓨터에서 직접 Corvalo를 열어 진행하세요.',
  later: '나중에',
  notConnected: '연결 안 됨',
  notSignedInLocalControlOnly:
    '로그인하지 않았습니다. 설정 후 기기는 로컬 네트워크에서만 제어할 수 있으며 클라우드나 음성 비서로는 제어할 수 없습니다',
  reconfigure: '다시 설정',
  setWifi: 'Wi-Fi 설정',
  setUpOverBluetooth: '블루투스로 설정',
  setUpOverHotspot: '핫스팟으로 설정',
  useBluetooth: '블루투스 사용',
  useHotspot: '핫스팟 사용',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Wi-Fi 설정',
  wifiConnectionFailed: 'Wi-Fi 연결 실패',
  wifiNotJoinedHint: '비밀번호가 맞는지, 공유기가 가까이 있는지 확인한 후 다시 시도해 주세요.',
  wifiNetwork: 'Wi-Fi 네트워크',
};
