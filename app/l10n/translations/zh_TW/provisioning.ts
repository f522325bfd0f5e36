import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    '按住裝置的「AP/STA」鍵 5 秒以上，直到綠色指示燈閃爍，裝置就會進入網路設定狀態（透過藍牙）。',
  apStaShortPressApMode:
    '短按裝置的「AP/STA」鍵，藍色指示燈亮起時，裝置就會進入網路設定狀態（透過熱點）。',
  chooseWifi: '要連上哪個 Wi-Fi？',
  cloudConnection: '雲端連線',
  cloudConnectionAvailable: '雲端連線可用',
  cloudConnectionLostTips:
    '雲端連線已中斷：\n1. 檢查網路是否正常\n2. 確認裝置離 Wi-Fi 熱點不會太遠\n3. 試著將裝置更新到最新版本\n4. 試著重新啟動裝置\n5. 試著重新設定網路',
  configureToCurrentNetwork: '設定到目前的網路：',
  connected: '已連線',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `請將手機的 Wi-Fi 連上裝置的熱點「${ssidPrefix}_xxx」（密碼是 ${password}），再回到「Corvalo」。`,
  connectToDeviceHotspot: '連上裝置的熱點',
  connectToHotspotFirst: '請先連上裝置的熱點。',
  controllerNotBoundToAccount:
    '此控制器未綁定您的帳號。若要使用雲端或語音助理控制，請重新設定裝置的網路',
  deviceConnectedToCloud: '裝置已成功連上雲端',
  deviceNetworkStatus: '裝置網路狀態',
  deviceNotConnectedToNetworkYet: '裝置尚未連上網路',
  deviceOnlySupports24GhzWifi: '此裝置僅支援 2.4GHz Wi-Fi。',
  enterWifiPassword: '輸入 Wi-Fi 密碼',
  exitWifiConfigurationConfirm: '離開 Wi-Fi 設定後，將無法使用線上功能。確定要離開嗎？',
  failedToConnectToWifiTips:
    '無法連上 Wi-Fi：\n1. 確認裝置離 Wi-Fi 熱點不會太遠\n2. 確認路由器的裝置數量未達上限\n3. 確認路由器沒有封鎖此裝置\n4. 確認裝置的電力充足\n5. 試著將裝置更新到最新版本\n6. 試著重新啟動裝置\n7. 試著重新設定網路',
  later: '稍後',
  notConnected: '未連線',
  notSignedInCloudControlUnavailable: '您尚未登入，無法使用雲端和語音助理控制',
  notSignedInLocalControlOnly:
    '您尚未登入。設定完成後，裝置只能在區域網路內控制，無法透過雲端或語音助理控制',
  reconfigure: '重新設定',
  setWifi: '設定 Wi-Fi',
  setUpOverBluetooth: '透過藍牙設定',
  setUpOverHotspot: '透過裝置熱點設定',
  successfullyConnectedToWifi: (ssid) => `已成功連上 Wi-Fi：${ssid}`,
  useBluetooth: '使用藍牙',
  useHotspot: '使用熱點',
  wifiConfiguration: 'Wi-Fi 設定',
  wifiConnected: 'Wi-Fi 已連線',
  wifiConnectionFailed: 'Wi-Fi 連線失敗',
  wifiNotConnected: 'Wi-Fi 未連線',
  wifiNotJoinedHint: '請檢查密碼並確認路由器就在附近，然後再試一次。',
  wifiNetwork: 'Wi-Fi 網路',
};
