import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Удерживайте кнопку «AP/STA» на устройстве больше 5 секунд, пока не замигает зелёный индикатор: устройство готово к настройке сети (по Bluetooth).',
  apStaShortPressApMode:
    'Коротко нажмите кнопку «AP/STA» на устройстве. Когда загорится синий индикатор, устройство готово к настройке сети (через точку доступа).',
  chooseWifi: 'К какой сети Wi-Fi подключить?',
  cloudConnection: 'Связь с облаком',
  cloudConnectionAvailable: 'Облако доступно',
  cloudConnectionLostTips:
    'Нет связи с облаком:\n1. Проверьте, работает ли сеть\n2. Проверьте, не слишком ли далеко устройство от точки Wi-Fi\n3. Обновите прошивку устройства\n4. Перезапустите устройство\n5. Настройте сеть заново',
  configureToCurrentNetwork: 'Подключить к текущей сети:',
  connected: 'Подключено',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Подключите телефон к сети Wi-Fi устройства «${ssidPrefix}_xxx» (пароль: ${password}) и вернитесь в Corvalo.`,
  connectToDeviceHotspot: 'Подключитесь к точке доступа устройства',
  connectToHotspotFirst: 'Сначала подключитесь к точке доступа устройства.',
  controllerNotBoundToAccount:
    'Контроллер не привязан к вашему аккаунту. Чтобы управлять им через облако или голосом, настройте сеть заново',
  deviceConnectedToCloud: 'Устройство подключено к облаку',
  deviceNetworkStatus: 'Сеть устройства',
  deviceNotConnectedToNetworkYet: 'Устройство ещё не подключено к сети',
  deviceOnlySupports24GhzWifi: 'Это устройство работает только с Wi-Fi 2,4 ГГц.',
  enterWifiPassword: 'Введите пароль Wi-Fi',
  exitWifiConfigurationConfirm:
    'Без Wi-Fi не получится управлять устройством через интернет. Всё равно выйти?',
  failedToConnectToWifiTips:
    'Не удалось подключиться к Wi-Fi:\n1. Проверьте, не слишком ли далеко устройство от точки Wi-Fi\n2. Проверьте, не исчерпан ли лимит устройств роутера\n3. Проверьте, не блокирует ли роутер устройство\n4. Проверьте, хватает ли устройству питания\n5. Обновите прошивку устройства\n6. Перезапустите устройство\n7. Настройте сеть заново',
  later: 'Настроить позже',
  notConnected: 'Не подключено',
  notSignedInCloudControlUnavailable:
    'Вы не вошли в аккаунт. Управление через облако и голосом недоступно',
  notSignedInLocalControlOnly:
    'Вы не вошли в аккаунт. После настройки устройством можно будет управлять только в домашней сети, без облака и голосового помощника',
  reconfigure: 'Настроить заново',
  setWifi: 'Настроить Wi-Fi',
  setUpOverBluetooth: 'Настроить по Bluetooth',
  setUpOverHotspot: 'Настроить через точку доступа',
  successfullyConnectedToWifi: (ssid) => `Подключено к Wi-Fi: ${ssid}`,
  useBluetooth: 'Через Bluetooth',
  useHotspot: 'Точка доступа',
  wifiConfiguration: 'Настройка Wi-Fi',
  wifiConnected: 'Wi-Fi подключён',
  wifiConnectionFailed: 'Не удалось подключиться к Wi-Fi',
  wifiNotConnected: 'Wi-Fi не подключён',
  wifiNotJoinedHint: 'Проверьте пароль и что роутер рядом, затем попробуйте ещё раз.',
  wifiNetwork: 'Сеть Wi-Fi',
};
