/*
 * Japanese texts for putting a device on Wi-Fi, either over Bluetooth or through the device's own
 * access point. Both routes share the network, password and result texts; the access point route
 * adds instructions that differ for a computer and a phone.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'デバイスの「AP/STA」ボタンを、緑のランプが点滅するまで5秒以上押すと、ネットワーク設定（Bluetooth経由）が始まります。',
  apStaShortPressApMode:
    'デバイスの「AP/STA」ボタンを短く押し、青いランプが点灯すると、ネットワーク設定（AP経由）が始まります。',
  chooseWifi: 'どのWi-Fiに接続しますか？',
  configureToCurrentNetwork: '現在のネットワークに設定：',
  // Only the prefix is filled in; _xxx is literal text, so the prefix must come without a trailing
  // underscore. ABC is shown as ABC_xxx.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Bluetoothのほうが簡単です。アクセスポイントを使う場合は、Corvaloが動いているパソコンをWi-Fi「${ssidPrefix}_xxx」（パスワードは${password}）に接続してください。あとは自動で進みます。`,
  connected: '接続済み',
  // The phone variant ends by sending the user back to the app, since joining the access point
  // happens in the phone's Wi-Fi settings.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `スマホのWi-Fiをデバイスのアクセスポイント「${ssidPrefix}_xxx」（パスワードは${password}）に接続して、「Corvalo」に戻ってください。`,
  connectToDeviceHotspot: 'デバイスのアクセスポイントに接続',
  connectToHotspotFirst: '先にデバイスのアクセスポイントに接続してください。',
  deviceNetworkStatus: 'ネットワークの状態',
  deviceOnlySupports24GhzWifi: 'このデバイスは2.4GHzのWi-Fiにのみ対応しています。',
  enterWifiPassword: 'Wi-Fiのパスワードを入力',
  exitWifiConfigurationConfirm:
    'Wi-Fiの設定を終了すると、オンライン機能を使えません。終了しますか？',
  hotspotWithoutCable:
    'そのパソコンがLANケーブルでつながっていない場合は、この手順だけパソコンでCorvaloを開いて行ってください。',
  later: 'あとで',
  notConnected: '未接続',
  notSignedInLocalControlOnly:
    'ログインしていません。設定後はローカルネットワーク内でのみ操作でき、クラウドや音声アシスタントは使えません',
  reconfigure: '設定し直す',
  setWifi: 'Wi-Fi設定',
  setUpOverBluetooth: 'Bluetoothで設定',
  setUpOverHotspot: 'アクセスポイントで設定',
  useBluetooth: 'Bluetoothを使う',
  useHotspot: 'APを使う',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Wi-Fiの設定',
  wifiConnectionFailed: 'Wi-Fiに接続できませんでした',
  wifiNotJoinedHint: 'パスワードと、ルーターが近くにあることを確認して、もう一度お試しください。',
  wifiNetwork: 'Wi-Fiネットワーク',
};
