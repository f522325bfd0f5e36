/*
 * Supplies the Bulgarian wording for light control: connection states, colour names, firmware
 * notices and the reasons a light can't be used. Fixed wording is kept as plain strings, while
 * wording that carries a name, a count or a network is a function that returns the finished
 * sentence. The object holds no state, so a caller just picks an entry and, for a function, passes
 * the values. Both troubleshooting lists are single strings with newlines between their steps, so
 * they look like lists only where line breaks are kept.
 */
import type { lights as english } from '../../en/lights';

/**
 * `Partial` allows an entry to be left out, but a key that the English object lacks is a type
 * error. Parameter types, such as that of `name`, are inferred from the English functions.
 */
export const lights: Partial<typeof english> = {
  backToHomePage: 'Към началото',
  backward: 'Назад',
  blue: 'Синьо',
  cantJoinMesh: (name) => `${name} не може да влезе в mesh мрежата ви`,
  cantJoinMeshHint:
    'Който поддържа компютъра на това приложение, трябва да зададе тайния ключ, който производителят дава за нови светлини.',
  cloudConnection: 'Връзка с облака',
  cloudConnectionAvailable: 'Облакът е достъпен',
  cloudConnectionLostTips:
    'Връзката с облака е загубена:\n1. Проверете дали мрежата работи\n2. Уверете се, че устройството не е твърде далеч от Wi-Fi точката\n3. Актуализирайте устройството до последната версия\n4. Рестартирайте устройството\n5. Настройте мрежата отново',
  connectedOverBluetooth: 'Свързано през Bluetooth',
  connectedOverInternet: 'Свързано през интернет',
  connectedOverMesh: 'Свързано през mesh мрежата',
  connectedOverWifi: 'Свързано през Wi-Fi',
  controllerNotBoundToAccount:
    'Контролерът не е свързан с вашия акаунт. За управление през облака или с гласов асистент настройте мрежата отново',
  creative: 'Студио',
  deviceConnectedToCloud: 'Устройството се свърза с облака',
  deviceInUse: (name) => `${name} се използва`,
  // Names the phone that holds the light, while `deviceInUse` names the light itself.
  deviceInUseHint: (phone) =>
    `В момента го управлява друг телефон: ${phone}. Ще го получите, щом се освободи.`,
  deviceIsUpdating: (name) => `${name} получава нов фърмуер`,
  deviceIsUpdatingHint: 'Това отнема няколко минути. Ще можете да го ползвате, щом приключи.',
  deviceNotConnectedToNetworkYet: 'Устройството още не е свързано с мрежа',
  deviceNotGenuine: (name) => `${name} не доказа, че е оригинално`,
  deviceNotGenuineHint: 'Изключете го и го включете пак, после опитайте отново.',
  deviceRefuses: (name) => `${name} отказва връзка`,
  // The count follows a colon, so the wording needs no plural forms and reads correctly for 1 as
  // well as for 5.
  devicesDisconnected: (count) => `Устройства без връзка: ${count}`,
  deviceUnreachable: (name) => `${name} не отговаря`,
  deviceUnreachableHint: 'Проверете дали има захранване и е достатъчно близо и опитайте отново.',
  doYouWantToDisconnect: 'Искате ли да прекъснете връзката?',
  editColor: 'Редактиране на цвят',
  failedToConnectToWifiTips:
    'Свързването с Wi-Fi не успя:\n1. Уверете се, че устройството не е твърде далеч от Wi-Fi точката\n2. Уверете се, че рутерът не е достигнал лимита си за устройства\n3. Уверете се, че рутерът не блокира устройството\n4. Уверете се, че устройството има достатъчно захранване\n5. Актуализирайте устройството до последната версия\n6. Рестартирайте устройството\n7. Настройте мрежата отново',
  favorites: 'Любими',
  green: 'Зелено',
  // Joins both arguments as given, so the label must already be translated: 'Мотор' and 3 give
  // 'Мотор: 3'.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Матрица',
  motor: 'Мотор',
  newVersion: 'Нова версия',
  notSignedInCloudControlUnavailable:
    'Не сте влезли в акаунт. Няма управление през облака и с гласов асистент',
  playlist: 'Плейлист',
  powerOffRebootAndRetry: 'Изключете и включете устройството и опитайте отново.',
  red: 'Червено',
  successfullyConnectedToWifi: (ssid) => `Свързано с Wi-Fi: ${ssid}`,
  tutorial: 'Как работи',
  white: 'Бяло',
  wifiConnected: 'Wi-Fi е свързан',
  wifiNotConnected: 'Wi-Fi не е свързан',
};
