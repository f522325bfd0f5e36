/*
 * Supplies the Russian texts that introduce the app and explain what to do when something is
 * missing or goes wrong. They cover the link between the app and its host, trouble with starting,
 * saving or opening pages, and lights that have no page of their own. Network and Bluetooth advice
 * comes in separate wordings for the phone and for the computer that runs Corvalo, so a caller has
 * to pick the one that matches where the trouble lies.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Свет под вашими пальцами',
  introTouchText: 'Выберите цвет, и комната последует за вашим пальцем.',
  introMusicTitle: 'Эффекты движутся с вами',
  introMusicText: 'Волны, искры и огонь в такт вашей музыке.',
  introHomeTitle: 'Весь дом в одном месте',
  introHomeText: 'Ленты, панели и лампы: соберите одинаковые в группу и меняйте вместе.',

  // The app and its host
  hostLost: 'Приложение потеряло связь',
  hostLostHint: 'Оно подключится само. Светильники продолжают светить как сейчас.',
  otherWindowTookOver: 'Corvalo открыто в другом окне',
  otherWindowTookOverHint: 'На каждом телефоне светильниками управляет только одно окно.',
  useHere: 'Открыть здесь',
  tooManyPhones: 'Corvalo открыто на слишком многих телефонах',
  tooManyPhonesHint: 'Закройте его на одном из них, и здесь оно откроется само.',
  startFailed: 'Corvalo пока не может запуститься',
  startFailedHint: 'Проверьте, что программа работает на вашем компьютере, и попробуйте ещё раз.',
  storedDataDamaged: 'Часть сохранённых данных была повреждена и потеряна. Остальное на месте.',
  settingNotKept:
    'Что-то не удалось сохранить, и оно может пропасть. Есть ли место на вашем компьютере?',
  // Fits a partial start only, since it says that the rest of the app works; startFailed is the
  // wording for an app that cannot start.
  startedIncomplete: (parts) => `Не запустились части: ${parts}. Остальное приложение работает.`,
  pageCannotBeOpened: 'Эту страницу не удалось открыть',
  computerWithoutNetworkHint: 'Сначала подключите к сети компьютер, на котором работает Corvalo.',
  noNetworkHint: 'Подключите телефон к той же сети Wi-Fi, что и светильники.',
  nothingHereYet: 'Здесь пока пусто',
  nothingFound: 'Ничего не найдено',
  didNotWork: 'Не получилось. Попробуйте ещё раз.',
  moveByKeyHint: 'Чтобы переместить, удерживайте Shift и нажимайте стрелки',
  // The position is printed as it comes, so it has to count from 1: position 2 with count 5 gives
  // «Перемещено на место 2 из 5».
  movedTo: ({ position, count }) => `Перемещено на место ${position} из ${count}`,
  couldNotLoad: 'Не удалось загрузить',
  opensInBrowserOnly: 'Эта страница открывается только в браузере',
  openInBrowser: 'Открыть в браузере',

  // Devices
  newLightWithoutPage: (name) =>
    `Добавлено: ${name}. Своей страницы пока нет, но включать и выключать можно здесь.`,
  // Gives the same advice as newLightWithoutPage, but without saying that the light has been
  // added.
  lightWithoutPage: (name) =>
    `${name}: своей страницы пока нет, но включать и выключать можно здесь.`,
  noDevicesHint: 'Включите контроллер и добавьте его здесь.',
  bluetoothOff: 'Bluetooth выключен',
  bluetoothOffHint: 'Без него некоторые светильники не найти.',
  allowAccess: 'Разрешить доступ',
  allowBluetoothOfComputer:
    'Разрешите Corvalo использовать Bluetooth в настройках компьютера, на котором работает приложение.',
  bluetoothOfComputerStaysOff:
    'Не удалось включить Bluetooth. Попробуйте в настройках компьютера, на котором работает Corvalo.',
  bluetoothStaysOff: 'Не удалось включить Bluetooth. Попробуйте в настройках телефона.',
  // «Последнее изменение» is the subject, so the verb stays singular for one name or several after
  // the colon.
  changeNotReceived: (names) => `Последнее изменение не дошло: ${names}`,
};
