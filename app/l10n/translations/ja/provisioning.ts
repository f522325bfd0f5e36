import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'デバイスの「AP/STA」ボタンを、緑のランプが点滅するまで5秒以上押すと、ネットワーク設定（Bluetooth経由）が始まります。',
  apStaShortPressApMode:
    'デバイスの「AP/STA」ボタンを短く押し、青いランプが点灯すると、ネットワーク設定（AP経由）が始まります。',
  chooseWifi: 'どのWi-Fiに接続しますか？',
  cloudConnection: 'クラウド接続',
  cloudConnectionAvailable: 'クラウド接続を利用できます',
  cloudConnectionLostTips:
    'クラウドとの接続が切れました：\n1. ネットワークが動いているか確認する\n2. デバイスがWi-Fiルーターから遠すぎないか確認する\n3. デバイスを最新バージョンに更新する\n4. デバイスを再起動する\n5. ネットワークを設定し直す',
  configureToCurrentNetwork: '現在のネットワークに設定：',
  connected: '接続済み',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `スマホのWi-Fiをデバイスのアクセスポイント「${ssidPrefix}_xxx」（パスワードは${password}）に接続して、「Corvalo」に戻ってください。`,
  connectToDeviceHotspot: 'デバイスのアクセスポイントに接続',
  connectToHotspotFirst: '先にデバイスのアクセスポイントに接続してください。',
  controllerNotBoundToAccount:
    'このコントローラーはアカウントに登録されていません。クラウドや音声アシスタントで操作するには、ネットワークを設定し直してください',
  deviceConnectedToCloud: 'デバイスがクラウドに接続しました',
  deviceNetworkStatus: 'ネットワークの状態',
  deviceNotConnectedToNetworkYet: 'デバイスはまだネットワークに接続していません',
  deviceOnlySupports24GhzWifi: 'このデバイスは2.4GHzのWi-Fiにのみ対応しています。',
  enterWifiPassword: 'Wi-Fiのパスワードを入力',
  exitWifiConfigurationConfirm:
    'Wi-Fiの設定を終了すると、オンライン機能を使えません。終了しますか？',
  failedToConnectToWifiTips:
    'Wi-Fiに接続できませんでした：\n1. デバイスがWi-Fiルーターから遠すぎないか確認する\n2. ルーターの接続台数が上限に達していないか確認する\n3. ルーターがデバイスをブロックしていないか確認する\n4. デバイスの電力が足りているか確認する\n5. デバイスを最新バージョンに更新する\n6. デバイスを再起動する\n7. ネットワークを設定し直す',
  later: 'あとで',
  notConnected: '未接続',
  notSignedInCloudControlUnavailable:
    'ログインしていません。クラウドと音声アシスタントでの操作は使えません',
  notSignedInLocalControlOnly:
    'ログインしていません。設定後はローカルネットワーク内でのみ操作でき、クラウドや音声アシスタントは使えません',
  reconfigure: '設定し直す',
  setWifi: 'Wi-Fi設定',
  setUpOverBluetooth: 'Bluetoothで設定',
  setUpOverHotspot: 'アクセスポイントで設定',
  successfullyConnectedToWifi: (ssid) => `Wi-Fiに接続しました：${ssid}`,
  useBluetooth: 'Bluetoothを使う',
  useHotspot: 'APを使う',
  wifiConfiguration: 'Wi-Fiの設定',
  wifiConnected: 'Wi-Fi接続済み',
  wifiConnectionFailed: 'Wi-Fiに接続できませんでした',
  wifiNotConnected: 'Wi-Fi未接続',
  wifiNotJoinedHint: 'パスワードと、ルーターが近くにあることを確認して、もう一度お試しください。',
  wifiNetwork: 'Wi-Fiネットワーク',
};
