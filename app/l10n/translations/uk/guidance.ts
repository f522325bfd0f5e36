/*
 * Supplies the Ukrainian texts that introduce the app and explain what to do when something is
 * missing or broken. Many come in pairs, a short title and a matching key ending in Hint or Text
 * that tells the next step, so a change to one half should be checked against the other. They
 * cover a lost connection, a second window, too many phones, empty pages and Bluetooth that is off
 * or not allowed.
 */
import type { guidance as english } from '../../en/guidance';

/**
 * Several texts deliberately distinguish the phone from the computer running Corvalo, because the
 * remedy lies on a different device; swapping the two would send the user to the wrong settings.
 */
export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Світло на кінчиках пальців',
  introTouchText: 'Виберіть колір, і кімната піде за вашим пальцем.',
  introMusicTitle: 'Ефекти, що рухаються з вами',
  introMusicText: 'Хвилі, іскри й вогонь у такт вашій музиці.',
  introHomeTitle: 'Увесь дім в одному місці',
  introHomeText: 'Стрічки, панелі й лампи: об’єднайте однакові в групу та змінюйте разом.',

  hostLost: 'Застосунок втратив з’єднання',
  hostLostHint: 'Він з’єднається знову сам. Світильники світять далі, як і світили.',
  otherWindowTookOver: 'Corvalo відкрито в іншому вікні',
  otherWindowTookOverHint: 'На кожному телефоні світильниками керує лише одне вікно.',
  useHere: 'Використати тут',
  tooManyPhones: 'Corvalo працює на надто багатьох телефонах',
  tooManyPhonesHint: 'Закрийте його на одному з них, і тут він відкриється сам.',
  startFailed: 'Corvalo ще не може запуститися',
  startFailedHint: 'Перевірте, чи працює програма на комп’ютері, і спробуйте ще раз.',
  storedDataDamaged: 'Частину збережених даних було пошкоджено й втрачено. Решта на місці.',
  settingNotKept: 'Щось не вдалося зберегти, і воно може зникнути. Чи є ще місце на комп’ютері?',
  // The parts go in after a colon as given, so one or several read equally well. The closing
  // sentence promises that the rest works, which makes this text unfit for a complete failure.
  startedIncomplete: (parts) => `Не вдалося запустити: ${parts}. Решта застосунку працює.`,
  pageCannotBeOpened: 'Цю сторінку не можна відкрити',
  computerWithoutNetworkHint: 'Спочатку підключіть до мережі комп’ютер, на якому працює Corvalo.',
  noNetworkHint: 'Підключіть телефон до тієї самої мережі Wi-Fi, що й світильники.',
  nothingHereYet: 'Тут поки нічого немає',
  nothingFound: 'Нічого не знайдено',
  didNotWork: 'Не вдалося. Спробуйте ще раз.',
  moveByKeyHint: 'Щоб перемістити, утримуйте Shift і натисніть стрілку',
  // Takes one object and prints position unchanged, so it has to count from 1: position 2 and
  // count 5 give "Переміщено на місце 2 з 5".
  movedTo: (place) => `Переміщено на місце ${place.position} з ${place.count}`,
  couldNotLoad: 'Не вдалося це завантажити',
  opensInBrowserOnly: 'Ця сторінка відкривається лише в браузері',
  openInBrowser: 'Відкрити в браузері',

  // For a light that has just been added: it confirms that first, then explains that switching on
  // and off works here without a page of its own.
  newLightWithoutPage: (name) =>
    `${name} додано. Власної сторінки ще немає, але вмикати й вимикати можна тут.`,
  // The same explanation without the confirmation, for a light that was already there.
  lightWithoutPage: (name) =>
    `${name} ще не має власної сторінки, але вмикати й вимикати можна тут.`,
  noDevicesHint: 'Увімкніть контролер і додайте його тут.',
  bluetoothOff: 'Bluetooth вимкнено',
  bluetoothOffHint: 'Без нього деякі світильники не знайти.',
  allowAccess: 'Дозволити доступ',
  allowBluetoothOfComputer:
    'Дозвольте Corvalo використовувати Bluetooth у налаштуваннях комп’ютера, на якому працює застосунок.',
  bluetoothOfComputerStaysOff:
    'Не вдалося увімкнути Bluetooth. Спробуйте в налаштуваннях комп’ютера, на якому працює Corvalo.',
  bluetoothStaysOff: 'Не вдалося увімкнути Bluetooth. Спробуйте в налаштуваннях телефона.',
  // The colon before the names keeps the sentence valid for one light or several, with no ending
  // to adapt.
  changeNotReceived: (names) => `Остання зміна не дійшла до: ${names}`,
};
