import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    '长按设备的“AP/STA”键 5 秒以上，直到绿色指示灯闪烁，设备即进入蓝牙辅助配网模式。',
  apStaShortPressApMode: '短按设备的“AP/STA”键，蓝色指示灯亮起后，设备即进入热点配网模式。',
  chooseWifi: '要连接哪个 Wi-Fi？',
  cloudConnection: '云端连接',
  cloudConnectionAvailable: '云端连接可用',
  cloudConnectionLostTips:
    '云端连接已断开：\n1. 检查网络是否正常\n2. 确保设备离 Wi-Fi 热点不太远\n3. 尝试将设备升级到最新版本\n4. 尝试重启设备\n5. 尝试重新配网',
  configureToCurrentNetwork: '配置到当前网络：',
  connected: '已连接',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `请将手机 Wi-Fi 连接到设备热点“${ssidPrefix}_xxx”（密码为 ${password}），然后返回“Corvalo”。`,
  connectToDeviceHotspot: '连接设备热点',
  connectToHotspotFirst: '请先连接设备热点。',
  controllerNotBoundToAccount:
    '该控制器未绑定到您的账号。如需使用云端或语音助手控制，请为设备重新配网',
  deviceConnectedToCloud: '设备已成功连接到云端',
  deviceNetworkStatus: '设备网络状态',
  deviceNotConnectedToNetworkYet: '设备尚未连接到网络',
  deviceOnlySupports24GhzWifi: '此设备仅支持 2.4GHz Wi-Fi。',
  enterWifiPassword: '请输入 Wi-Fi 密码',
  exitWifiConfigurationConfirm: '退出 Wi-Fi 配置后将无法使用在线功能，确定要退出吗？',
  failedToConnectToWifiTips:
    '连接 Wi-Fi 失败：\n1. 确保设备离 Wi-Fi 热点不太远\n2. 确保路由器的设备数量未达上限\n3. 确保路由器没有屏蔽该设备\n4. 确保设备供电充足\n5. 尝试将设备升级到最新版本\n6. 尝试重启设备\n7. 尝试重新配网',
  later: '稍后设置',
  notConnected: '未连接',
  notSignedInCloudControlUnavailable: '您尚未登录，无法使用云端和语音助手控制',
  notSignedInLocalControlOnly:
    '您尚未登录。设置完成后，设备只能在局域网内控制，无法通过云端或语音助手控制',
  reconfigure: '重新配网',
  setWifi: '去设置Wi-Fi',
  setUpOverBluetooth: '通过蓝牙配网',
  setUpOverHotspot: '通过设备热点配网',
  successfullyConnectedToWifi: (ssid) => `已成功连接到 Wi-Fi：${ssid}`,
  useBluetooth: '使用蓝牙',
  useHotspot: '使用热点',
  wifiConfiguration: 'Wi-Fi 配置',
  wifiConnected: 'Wi-Fi 已连接',
  wifiConnectionFailed: 'Wi-Fi 连接失败',
  wifiNotConnected: '未能连接 Wi-Fi',
  wifiNotJoinedHint: '请检查密码，并确认路由器就在附近，然后重试。',
  wifiNetwork: 'Wi-Fi 网络',
};
