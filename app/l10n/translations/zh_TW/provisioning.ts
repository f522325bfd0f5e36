/*
 * Provides the Traditional Chinese wording for setting up Wi-Fi over Bluetooth or a device
 * hotspot, from the button to press through to the hints after a failure. The caller chooses the
 * entry that suits the way of connecting and the machine in use.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    '按住裝置的「AP/STA」鍵 5 秒以上，直到綠色指示燈閃爍，裝置就會進入網路設定狀態（透過藍牙）。',
  apStaShortPressApMode:
    '短按裝置的「AP/STA」鍵，藍色指示燈亮起時，裝置就會進入網路設定狀態（透過熱點）。',
  chooseWifi: '要連上哪個 Wi-Fi？',
  configureToCurrentNetwork: '設定到目前的網路：',
  // For a computer running the app; the text promises that the step continues without a further
  // tap.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `使用藍牙比較簡單。若要使用熱點，請將執行 Corvalo 的電腦連上 Wi-Fi「${ssidPrefix}_xxx」（密碼是 ${password}），之後這裡會自動繼續。`,
  connected: '已連線',
  // For a phone, where the user has to return to the app after joining the hotspot.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `請將手機的 Wi-Fi 連上裝置的熱點「${ssidPrefix}_xxx」（密碼是 ${password}），再回到「Corvalo」。`,
  connectToDeviceHotspot: '連上裝置的熱點',
  connectToHotspotFirst: '請先連上裝置的熱點。',
  deviceNetworkStatus: '裝置網路狀態',
  deviceOnlySupports24GhzWifi: '此裝置僅支援 2.4GHz Wi-Fi。',
  enterWifiPassword: '輸入 Wi-Fi 密碼',
  exitWifiConfigurationConfirm: '離開 Wi-Fi 設定後，將無法使用線上功能。確定要離開嗎？',
  hotspotWithoutCable: '如果那台電腦沒有接網路線，請直接在電腦上開啟 Corvalo 完成這個步驟。',
  later: '稍後',
  notConnected: '未連線',
  notSignedInLocalControlOnly:
    '您尚未登入。設定完成後，裝置只能在區域網路內控制，無法透過雲端或語音助理控制',
  reconfigure: '重新設定',
  setWifi: '設定 Wi-Fi',
  setUpOverBluetooth: '透過藍牙設定',
  setUpOverHotspot: '透過裝置熱點設定',
  useBluetooth: '使用藍牙',
  useHotspot: '使用熱點',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Wi-Fi 設定',
  wifiConnectionFailed: 'Wi-Fi 連線失敗',
  wifiNotJoinedHint: '請檢查密碼並確認路由器就在附近，然後再試一次。',
  wifiNetwork: 'Wi-Fi 網路',
};
