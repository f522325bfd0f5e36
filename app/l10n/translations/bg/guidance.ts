/*
 * Bulgarian texts that introduce the app, explain what is in the way and say what to do next. Many
 * come in pairs, a short statement and a key ending in "Hint" with the advice, so a change to one
 * should still fit the other. Where a message names lights or parts of the app, it is a function
 * and puts them in unchanged.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Светлината е под пръстите ви',
  introTouchText: 'Изберете цвят и стаята ще следва пръста ви.',
  introMusicTitle: 'Ефекти, които се движат с вас',
  introMusicText: 'Вълни, искри и огън в такт с вашата музика.',
  introHomeTitle: 'Целият ви дом на едно място',
  introHomeText: 'Ленти, панели и лампи: съберете еднаквите в група и ги променяйте заедно.',

  // The app and its host
  hostLost: 'Приложението загуби връзка',
  hostLostHint: 'То ще се свърже само. Светлините ви остават, както са.',
  otherWindowTookOver: 'Corvalo беше отворено в друг прозорец',
  otherWindowTookOverHint: 'На всеки телефон само един прозорец управлява светлините ви.',
  useHere: 'Използване тук',
  tooManyPhones: 'Corvalo се използва на твърде много телефони',
  tooManyPhonesHint: 'Затворете го на един от тях и тук ще се отвори само.',
  startFailed: 'Corvalo още не може да стартира',
  startFailedHint: 'Проверете дали програмата му работи на компютъра ви и опитайте отново.',
  storedDataDamaged: 'Част от запазените данни беше повредена и я няма. Останалото е още тук.',
  settingNotKept: 'Нещо не беше запазено и може да се загуби. Има ли място на компютъра ви?',
  // The parts follow a colon, so the sentence fits one as well as several. What is passed in is
  // shown as it is and has to be readable to the user.
  startedIncomplete: (parts) =>
    `Тези части не стартираха: ${parts}. Останалото от приложението работи.`,
  pageCannotBeOpened: 'Тази страница не може да се отвори',
  computerWithoutNetworkHint: 'Първо свържете с мрежата си компютъра, на който работи Corvalo.',
  noNetworkHint: 'Свържете телефона си със същата Wi-Fi мрежа като светлините.',
  nothingHereYet: 'Тук още няма нищо',
  nothingFound: 'Нищо не е намерено',
  didNotWork: 'Не се получи. Опитайте отново.',
  moveByKeyHint: 'За преместване задръжте Shift и натиснете стрелка',
  // Both numbers are written as given: `position` 2 and `count` 5 read "на място 2 от 5".
  // Positions must therefore be counted from 1, not from 0 as in an array.
  movedTo: ({ position, count }) => `Преместено на място ${position} от ${count}`,
  couldNotLoad: 'Зареждането не успя',
  opensInBrowserOnly: 'Тази страница се отваря само в браузър',
  openInBrowser: 'Отваряне в браузър',

  // Devices
  newLightWithoutPage: (name) =>
    `Добавено: ${name}. Още няма своя страница, но можете да го включвате и изключвате тук.`,
  // Says the same as `newLightWithoutPage` but without "added", for a light that isn't new.
  lightWithoutPage: (name) =>
    `${name}: още няма своя страница, но можете да го включвате и изключвате тук.`,
  noDevicesHint: 'Включете контролера си и го добавете тук.',
  bluetoothOff: 'Bluetooth е изключен',
  bluetoothOffHint: 'Някои светлини се намират само с него.',
  allowAccess: 'Разрешаване',
  allowBluetoothOfComputer:
    'Разрешете на Corvalo да използва Bluetooth в настройките на компютъра, на който работи.',
  bluetoothOfComputerStaysOff:
    'Bluetooth не можа да се включи. Опитайте от настройките на компютъра, на който работи Corvalo.',
  bluetoothStaysOff: 'Bluetooth не можа да се включи. Опитайте от настройките на телефона.',
  // The names come last, after a colon, so that neither their number nor their gender affects the
  // verb.
  changeNotReceived: (names) => `Последната промяна не стигна до: ${names}`,
};
