/*
 * Supplies the Ukrainian texts about a light's connection, its state and what to do when it cannot
 * be reached, together with colour names and common labels. Titles that name a light mostly have a
 * neighbouring key ending in Hint with the advice to go with them. The two long Tips texts are
 * single strings whose numbered steps are parted by newline characters, so they read as lists only
 * where line breaks are kept.
 */
import type { lights as english } from '../../en/lights';
import { pluralRules } from '../../plural';

/**
 * Needed for devicesDisconnected; the language code decides which of the four forms a count
 * selects.
 */
const plural = pluralRules('uk');

/**
 * Keys follow the English object, and the compiler reports one that does not exist there. A key
 * left out is no compile error.
 */
export const lights: Partial<typeof english> = {
  accountHearsLater:
    'Ваш акаунт ще не знає про цей світильник. Застосунок повідомить про нього, щойно хмара відповість.',
  backToHomePage: 'На головну',
  backward: 'Назад',
  blue: 'Синій',
  // Its hint points to a secret key that the person running the app's computer must set, so the
  // user cannot solve this on the light itself.
  cantJoinMesh: (name) => `${name} не може приєднатися до вашої мережі mesh`,
  cantJoinMeshHint:
    'Той, хто обслуговує комп’ютер цього застосунку, має задати секретний ключ, який виробник видає для нових світильників.',
  cloudConnection: 'З’єднання з хмарою',
  cloudConnectionAvailable: 'З’єднання з хмарою доступне',
  cloudConnectionLostTips:
    'Втрачено з’єднання з хмарою:\n1. Перевірте, чи працює мережа\n2. Поставте пристрій ближче до роутера\n3. Оновіть пристрій до найновішої версії\n4. Перезапустіть пристрій\n5. Налаштуйте його мережу знову',
  connectedOverBluetooth: 'Підключено через Bluetooth',
  connectedOverInternet: 'Підключено через інтернет',
  connectedOverMesh: 'Підключено через мережу mesh',
  connectedOverWifi: 'Підключено через Wi-Fi',
  controllerNotBoundToAccount:
    'Контролер не прив’язано до вашого акаунта. Щоб керувати ним через хмару чи голосового помічника, налаштуйте його мережу знову.',
  creative: 'Студія',
  deviceConnectedToCloud: 'Пристрій підключено до хмари',
  // The present tense has no gender in Ukrainian, so the sentence fits any inserted name.
  deviceInUse: (name) => `${name} зараз використовується`,
  // Takes the other phone, not the light that deviceInUse names. Passing the light here would tell
  // the user that the light is keeping itself busy.
  deviceInUseHint: (phone) =>
    `Зараз із ним працює інший телефон: ${phone}. Ви підключитеся, щойно він звільниться.`,
  // Describes an update already running; the hint asks for a few minutes' patience rather than a
  // retry.
  deviceIsUpdating: (name) => `${name} отримує нову прошивку`,
  deviceIsUpdatingHint: 'Це триватиме кілька хвилин. Щойно все буде готово, можна користуватися.',
  deviceNotConnectedToNetworkYet: 'Пристрій ще не підключено до мережі',
  // The name stands before a colon, outside the sentence, because the phrase after it has no place
  // for a subject.
  deviceNotGenuine: (name) => `${name}: не вдалося підтвердити справжність`,
  deviceNotGenuineHint: 'Вимкніть його, увімкніть і спробуйте ще раз.',
  // A refusal means the light did answer, which sets this apart from deviceUnreachable.
  deviceRefuses: (name) => `${name} відхиляє з’єднання`,
  // The noun follows the count while the verb form stays the same: 1 gives "1 пристрій
  // відключено", 2 gives "2 пристрої відключено" and 11 gives "11 пристроїв відключено".
  devicesDisconnected: (count) =>
    plural(count, {
      one: `${count} пристрій відключено`,
      few: `${count} пристрої відключено`,
      many: `${count} пристроїв відключено`,
      other: `${count} пристроїв відключено`,
    }),
  // Used with advice on power and distance, the two causes a user can check on the spot.
  deviceUnreachable: (name) => `${name} не відповідає`,
  deviceUnreachableHint:
    'Перевірте, чи є живлення й чи пристрій досить близько, і спробуйте ще раз.',
  doYouWantToDisconnect: 'Роз’єднати?',
  editColor: 'Змінити колір',
  failedToConnectToWifiTips:
    'Не вдалося підключитися до Wi-Fi:\n1. Поставте пристрій ближче до роутера\n2. Перевірте, чи роутер ще приймає пристрої\n3. Перевірте, чи роутер не блокує пристрій\n4. Перевірте, чи пристрою вистачає живлення\n5. Оновіть пристрій до найновішої версії\n6. Перезапустіть пристрій\n7. Налаштуйте його мережу знову',
  favorites: 'Улюблені',
  fewerPixels: 'Менше пікселів',
  green: 'Зелений',
  // Takes two separate arguments in this order and translates neither, so the label must already
  // be in Ukrainian.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Матриця',
  morePixels: 'Більше пікселів',
  motor: 'Мотор',
  newVersion: 'Нова версія',
  notSignedInCloudControlUnavailable:
    'Ви не увійшли. Керування через хмару й голосового помічника недоступне.',
  playlist: 'Плейлист',
  powerOffRebootAndRetry: 'Вимкніть пристрій, увімкніть його й спробуйте ще раз.',
  red: 'Червоний',
  remoteIsAway: 'Натисніть будь-яку кнопку пульта, щоб він почав слухати.',
  // The hint that follows explains that another phone removed the light from the account.
  removedElsewhere: (name) => `${name}: видалено`,
  removedElsewhereHint: 'Інший телефон видалив його з вашого акаунта.',
  // The network name is shown as given after the colon, since changing its spelling would name
  // another network.
  successfullyConnectedToWifi: (ssid) => `Підключено до Wi-Fi: ${ssid}`,
  tutorial: 'Посібник',
  updateBrokenOff: 'Оновлення перервано',
  white: 'Білий',
  wifiConnected: 'Wi-Fi підключено',
  wifiNotConnected: 'Wi-Fi не підключено',
};
