/*
 * Supplies the Russian texts for connecting a device to Wi-Fi, over Bluetooth or through its own
 * access point. The two button texts go with these two ways: a hold of more than 5 seconds readies
 * the device for Bluetooth, a short press for the access point. Two instructions are functions
 * that quote the access point's name prefix and password; the rest are fixed strings covering the
 * choice of network, its password and the outcome.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Удерживайте кнопку «AP/STA» на устройстве больше 5 секунд, пока не замигает зелёный индикатор: устройство готово к настройке сети (по Bluetooth).',
  apStaShortPressApMode:
    'Коротко нажмите кнопку «AP/STA» на устройстве. Когда загорится синий индикатор, устройство готово к настройке сети (через точку доступа).',
  chooseWifi: 'К какой сети Wi-Fi подключить?',
  configureToCurrentNetwork: 'Подключить к текущей сети:',
  // Prefix Lamp and password 1234 give «Lamp_xxx» (пароль: 1234), with _xxx left as literal text.
  // It names the computer that runs Corvalo, since that machine has to join the access point in
  // this case.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Через Bluetooth проще. Иначе подключите компьютер, на котором работает Corvalo, к сети Wi-Fi «${ssidPrefix}_xxx» (пароль: ${password}). Дальше всё пойдёт само.`,
  connected: 'Подключено',
  // Here the phone joins the access point, so the text ends by sending the user back to Corvalo.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Подключите телефон к сети Wi-Fi устройства «${ssidPrefix}_xxx» (пароль: ${password}) и вернитесь в Corvalo.`,
  connectToDeviceHotspot: 'Подключитесь к точке доступа устройства',
  connectToHotspotFirst: 'Сначала подключитесь к точке доступа устройства.',
  deviceNetworkStatus: 'Сеть устройства',
  deviceOnlySupports24GhzWifi: 'Это устройство работает только с Wi-Fi 2,4 ГГц.',
  enterWifiPassword: 'Введите пароль Wi-Fi',
  exitWifiConfigurationConfirm:
    'Без Wi-Fi не получится управлять устройством через интернет. Всё равно выйти?',
  hotspotWithoutCable:
    'Если у этого компьютера нет сетевого кабеля, на этом шаге откройте Corvalo на самом компьютере.',
  later: 'Настроить позже',
  notConnected: 'Не подключено',
  notSignedInLocalControlOnly:
    'Вы не вошли в аккаунт. После настройки устройством можно будет управлять только в домашней сети, без облака и голосового помощника',
  reconfigure: 'Настроить заново',
  setWifi: 'Настроить Wi-Fi',
  setUpOverBluetooth: 'Настроить по Bluetooth',
  setUpOverHotspot: 'Настроить через точку доступа',
  useBluetooth: 'Через Bluetooth',
  useHotspot: 'Точка доступа',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Настройка Wi-Fi',
  wifiConnectionFailed: 'Не удалось подключиться к Wi-Fi',
  wifiNotJoinedHint: 'Проверьте пароль и что роутер рядом, затем попробуйте ещё раз.',
  wifiNetwork: 'Сеть Wi-Fi',
};
