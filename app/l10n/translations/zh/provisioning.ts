/*
 * Provides the Simplified Chinese wording for setting up Wi-Fi over Bluetooth or a device hotspot,
 * including the prompts, connection states and failure hints. Most entries are fixed strings; the
 * two hotspot instructions are built from values that the caller supplies.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    '长按设备的“AP/STA”键 5 秒以上，直到绿色指示灯闪烁，设备即进入蓝牙辅助配网模式。',
  apStaShortPressApMode: '短按设备的“AP/STA”键，蓝色指示灯亮起后，设备即进入热点配网模式。',
  chooseWifi: '要连接哪个 Wi-Fi？',
  configureToCurrentNetwork: '配置到当前网络：',
  // Parameter types come from the English entry, so a change of its shape shows up here as a type
  // error.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `使用蓝牙更简单。如需使用热点，请将运行 Corvalo 的电脑连接到 Wi-Fi“${ssidPrefix}_xxx”（密码为 ${password}），之后这里会自动继续。`,
  connected: '已连接',
  // The “_xxx” is literal text after the prefix, not a value to be filled in.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `请将手机 Wi-Fi 连接到设备热点“${ssidPrefix}_xxx”（密码为 ${password}），然后返回“Corvalo”。`,
  connectToDeviceHotspot: '连接设备热点',
  connectToHotspotFirst: '请先连接设备热点。',
  deviceNetworkStatus: '设备网络状态',
  deviceOnlySupports24GhzWifi: '此设备仅支持 2.4GHz Wi-Fi。',
  enterWifiPassword: '请输入 Wi-Fi 密码',
  exitWifiConfigurationConfirm: '退出 Wi-Fi 配置后将无法使用在线功能，确定要退出吗？',
  hotspotWithoutCable: '如果那台电脑没有连接网线，请直接在电脑上打开 Corvalo 完成这一步。',
  later: '稍后设置',
  notConnected: '未连接',
  notSignedInLocalControlOnly:
    '您尚未登录。设置完成后，设备只能在局域网内控制，无法通过云端或语音助手控制',
  reconfigure: '重新配网',
  setWifi: '去设置Wi-Fi',
  setUpOverBluetooth: '通过蓝牙配网',
  setUpOverHotspot: '通过设备热点配网',
  useBluetooth: '使用蓝牙',
  useHotspot: '使用热点',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Wi-Fi 配置',
  wifiConnectionFailed: 'Wi-Fi 连接失败',
  wifiNotJoinedHint: '请检查密码，并确认路由器就在附近，然后重试。',
  wifiNetwork: 'Wi-Fi 网络',
};
