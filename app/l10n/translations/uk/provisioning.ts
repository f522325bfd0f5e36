import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Утримуйте кнопку «AP/STA» пристрою понад 5 секунд, доки не почне блимати зелений індикатор. Тоді пристрій готовий до налаштування через Bluetooth.',
  apStaShortPressApMode:
    'Коротко натисніть кнопку «AP/STA» пристрою. Коли світиться синій індикатор, пристрій готовий до налаштування через свою точку доступу.',
  chooseWifi: 'До якої мережі Wi‑Fi підключити?',
  cloudConnection: 'З’єднання з хмарою',
  cloudConnectionAvailable: 'З’єднання з хмарою доступне',
  cloudConnectionLostTips:
    'Втрачено з’єднання з хмарою:\n1. Перевірте, чи працює мережа\n2. Поставте пристрій ближче до роутера\n3. Оновіть пристрій до найновішої версії\n4. Перезапустіть пристрій\n5. Налаштуйте його мережу знову',
  configureToCurrentNetwork: 'Підключити до поточної мережі:',
  connected: 'Підключено',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Підключіть Wi-Fi телефона до точки доступу пристрою «${ssidPrefix}_xxx» (пароль: ${password}) і поверніться до «Corvalo».`,
  connectToDeviceHotspot: 'До точки доступу',
  connectToHotspotFirst: 'Спочатку підключіться до точки доступу пристрою.',
  controllerNotBoundToAccount:
    'Контролер не прив’язано до вашого акаунта. Щоб керувати ним через хмару чи голосового помічника, налаштуйте його мережу знову.',
  deviceConnectedToCloud: 'Пристрій підключено до хмари',
  deviceNetworkStatus: 'Стан мережі пристрою',
  deviceNotConnectedToNetworkYet: 'Пристрій ще не підключено до мережі',
  deviceOnlySupports24GhzWifi: 'Цей пристрій підтримує лише Wi-Fi 2,4 ГГц.',
  enterWifiPassword: 'Введіть пароль Wi-Fi',
  exitWifiConfigurationConfirm:
    'Без Wi-Fi онлайн-функції не працюватимуть. Справді вийти з налаштування?',
  failedToConnectToWifiTips:
    'Не вдалося підключитися до Wi-Fi:\n1. Поставте пристрій ближче до роутера\n2. Перевірте, чи роутер ще приймає пристрої\n3. Перевірте, чи роутер не блокує пристрій\n4. Перевірте, чи пристрою вистачає живлення\n5. Оновіть пристрій до найновішої версії\n6. Перезапустіть пристрій\n7. Налаштуйте його мережу знову',
  later: 'Пізніше',
  notConnected: 'Не підключено',
  notSignedInCloudControlUnavailable:
    'Ви не увійшли. Керування через хмару й голосового помічника недоступне.',
  notSignedInLocalControlOnly:
    'Ви не увійшли. Після налаштування пристроєм можна керувати лише в локальній мережі, а не через хмару чи голосового помічника.',
  reconfigure: 'Налаштувати знову',
  setWifi: 'Налаштувати Wi-Fi',
  setUpOverBluetooth: 'Налаштувати через Bluetooth',
  setUpOverHotspot: 'Через точку доступу',
  successfullyConnectedToWifi: (ssid) => `Підключено до Wi-Fi: ${ssid}`,
  useBluetooth: 'Через Bluetooth',
  useHotspot: 'Точка доступу',
  wifiConfiguration: 'Налаштування Wi-Fi',
  wifiConnected: 'Wi-Fi підключено',
  wifiConnectionFailed: 'Не вдалося підключитися до Wi-Fi',
  wifiNotConnected: 'Wi-Fi не підключено',
  wifiNotJoinedHint: 'Перевірте пароль і чи роутер поруч, і спробуйте ще раз.',
  wifiNetwork: 'Мережа Wi-Fi',
};
