/*
 * Supplies the Russian texts for a light's page: how the light is connected, why it may be out of
 * reach, and the names of colours and features. The long tips on cloud and Wi-Fi are single
 * strings whose numbered steps are parted by newline characters, so they read as lists only where
 * line breaks are kept. This object is spread last into lightPage, so its text is the one kept for
 * a key that an earlier catalogue also has.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: 'На главную',
  backward: 'Назад',
  blue: 'Синий',
  // The present tense «не может» carries no gender, so the name can lead the sentence as it is.
  cantJoinMesh: (name) => `${name} не может войти в вашу mesh-сеть`,
  cantJoinMeshHint:
    'Тот, кто обслуживает компьютер этого приложения, должен указать секрет, который производитель выдаёт для новых светильников.',
  cloudConnection: 'Связь с облаком',
  cloudConnectionAvailable: 'Облако доступно',
  cloudConnectionLostTips:
    'Нет связи с облаком:\n1. Проверьте, работает ли сеть\n2. Проверьте, не слишком ли далеко устройство от точки Wi-Fi\n3. Обновите прошивку устройства\n4. Перезапустите устройство\n5. Настройте сеть заново',
  connectedOverBluetooth: 'Подключено по Bluetooth',
  connectedOverInternet: 'Подключено через интернет',
  connectedOverMesh: 'Подключено через mesh-сеть',
  connectedOverWifi: 'Подключено по Wi-Fi',
  controllerNotBoundToAccount:
    'Контроллер не привязан к вашему аккаунту. Чтобы управлять им через облако или голосом, настройте сеть заново',
  creative: 'Студия',
  deviceConnectedToCloud: 'Устройство подключено к облаку',
  // «занято» is neuter like «устройство» and stands before the colon, so it need not agree with
  // the name.
  deviceInUse: (name) => `Сейчас занято: ${name}`,
  // «Им» and «Оно» mean the device named by deviceInUse, so this hint makes sense only next to
  // that title.
  deviceInUseHint: (phone) =>
    `Им управляет другой телефон: ${phone}. Оно перейдёт к вам, как только освободится.`,
  deviceIsUpdating: (name) => `${name} получает новую прошивку`,
  deviceIsUpdatingHint: 'Это займёт несколько минут. Потом устройство станет доступно.',
  deviceNotConnectedToNetworkYet: 'Устройство ещё не подключено к сети',
  // With the colon the name need not go into the genitive, which «подлинность» would otherwise
  // call for.
  deviceNotGenuine: (name) => `Не удалось проверить подлинность: ${name}`,
  deviceNotGenuineHint: 'Выключите и снова включите устройство, затем попробуйте ещё раз.',
  deviceRefuses: (name) => `${name} отказывает в подключении`,
  // Putting the count last keeps «устройств» right for whole numbers: 1 gives «Отключено
  // устройств: 1» and 3 gives «Отключено устройств: 3». That is how this text manages without
  // plural rules.
  devicesDisconnected: (count) => `Отключено устройств: ${count}`,
  deviceUnreachable: (name) => `${name} не отвечает`,
  deviceUnreachableHint: 'Проверьте, что есть питание и устройство рядом, и попробуйте ещё раз.',
  doYouWantToDisconnect: 'Отключиться?',
  editColor: 'Изменить цвет',
  failedToConnectToWifiTips:
    'Не удалось подключиться к Wi-Fi:\n1. Проверьте, не слишком ли далеко устройство от точки Wi-Fi\n2. Проверьте, не исчерпан ли лимит устройств роутера\n3. Проверьте, не блокирует ли роутер устройство\n4. Проверьте, хватает ли устройству питания\n5. Обновите прошивку устройства\n6. Перезапустите устройство\n7. Настройте сеть заново',
  favorites: 'Избранное',
  green: 'Зелёный',
  // Takes two arguments by position, unlike the functions that take an object, so their order
  // matters: «Сегмент» and 5 give «Сегмент: 5».
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Матрица',
  motor: 'Мотор',
  newVersion: 'Новая версия',
  notSignedInCloudControlUnavailable:
    'Вы не вошли в аккаунт. Управление через облако и голосом недоступно',
  playlist: 'Плейлист',
  powerOffRebootAndRetry: 'Выключите и снова включите устройство, затем попробуйте ещё раз.',
  red: 'Красный',
  // The network's name is inserted unchanged after the colon, with no quotes around it.
  successfullyConnectedToWifi: (ssid) => `Подключено к Wi-Fi: ${ssid}`,
  tutorial: 'Как это работает',
  white: 'Белый',
  wifiConnected: 'Wi-Fi подключён',
  wifiNotConnected: 'Wi-Fi не подключён',
};
