/*
 * Supplies the Ukrainian texts for adding a light, from searching and connecting to configuring
 * it, proving possession and resetting its password. Fixed texts are plain strings, and texts that
 * need a name or number are functions that build the sentence when called. Where a noun has to
 * follow a count, the function hands all its forms to the shared plural helper and returns the one
 * picked.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Created once when the module loads and shared by the counted texts below. Ukrainian puts 1 and
 * 21 in "one", 2 to 4 and 22 to 24 in "few", and 0, 5 to 20 and 25 in "many"; "other" is left for
 * fractions.
 */
const plural = pluralRules('uk');

/**
 * The annotation gives the arrow functions their parameter types and rejects keys the English
 * object lacks. Partial means a key may be absent, so code reading this object has to allow for
 * undefined.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Додавання пристрою…',
  addLight: (name) => `Додати ${name}`,
  allGroupDevicesOffline: 'Усі пристрої групи не в мережі',
  btController: 'Контролер BT',
  channelsOfPixelHint: 'Якщо стрічкою біжать кольори, хоча має бути один, виберіть інше число.',
  colorOrderHint:
    'Світильник показує один колір за одним. Скажіть, який ви бачите, і всі кольори будуть правильні.',
  configurationComplete: 'Налаштування завершено',
  configurationFailed: 'Не вдалося налаштувати!',
  configureTheDevice: 'Налаштуйте пристрій',
  configuring: 'Налаштування…',
  // The colon lets the name stand in its base form; a preposition here would call for a case
  // ending that inserted text cannot get.
  connectingToDevice: (deviceName) => `З’єднання: ${deviceName}…`,
  connectionFailed: 'Не вдалося з’єднатися!',
  connectTheDevice: 'Підключіть пристрій',
  deviceAddedSuccessfully: 'Пристрій додано. Спробуйте його просто зараз!',
  deviceAlreadyRestarted: 'Пристрій уже перезапущено',
  deviceCategory: 'Тип пристрою',
  deviceConnected: 'Пристрій підключено',
  deviceModelNotSupportedYet: 'Ця модель поки не підтримується!',
  // The noun before the name carries the grammar, so the name itself stays unchanged.
  deviceNameNotFound: (name) => `Пристрій ${name} не знайдено`,
  deviceNotFoundEnsureRestarted: 'Пристрій не знайдено. Переконайтеся, що його перезапущено!',
  devicePasswordHint: 'Введіть його пароль, щоб керувати ним.',
  ledKit: 'Набір LED',
  // This impersonal verb form does not agree in gender, so it suits whatever name is inserted.
  lightAdded: (name) => `${name} додано`,
  lightTypeHint:
    'Подивіться на літери на стрічці. D або DIN: є пікселі, кожен зі своїм кольором. R, G, B або W: світить як одне ціле.',
  manually: 'Вручну',
  modelNameHint: 'Назва є на етикетці контролера.',
  newDevicePasswordHint: 'Хто захоче керувати цим світильником, має ввести ці чотири цифри.',
  noDevicesNearComputerHint:
    'Увімкніть контролер поруч із комп’ютером, на якому працює Corvalo, і шукайте знову.',
  noNearbyDevicesFound: 'Пристроїв поблизу не знайдено',
  noNearbyDevicesHint: 'Увімкніть контролер, тримайте телефон поруч із ним і шукайте знову.',
  passwordNeedsBluetooth: 'Його пароль можна змінити лише через Bluetooth.',
  passwordResetTimedOut: 'Скидання пароля тривало надто довго. Спробуйте ще раз!',
  pressAndHoldPowerButtonToResetPassword:
    'Щоб скинути пароль, утримуйте кнопку живлення 3 секунди, доки індикатор не перестане блимати й не засвітиться постійно.',
  // Adjective and noun both change with the count: 1 gives "1 вибраний пристрій", 3 gives "3
  // вибрані пристрої" and 5 gives "5 вибраних пристроїв".
  removeSelectedDevices: (count) =>
    plural(count, {
      one: `Вилучити ${count} вибраний пристрій?`,
      few: `Вилучити ${count} вибрані пристрої?`,
      many: `Вилучити ${count} вибраних пристроїв?`,
      other: `Вилучити ${count} вибраних пристроїв?`,
    }),
  removeThisDevice: 'Вилучити цей пристрій?',
  searchAgain: 'Шукати знову',
  searchComplete: 'Пошук завершено!',
  searchingHint: 'Світильникам потрібне живлення. Тримайте телефон поруч із ними.',
  searchingNearComputerHint:
    'Світильникам потрібне живлення, і вони мають бути поруч із комп’ютером, на якому працює Corvalo.',
  searchingName: (name) => `Пошук: ${name}…`,
  searchingNearbyDevices: 'Пошук пристроїв…',
  searchModels: 'Пошук моделі',
  setUpLight: 'Налаштуймо ваш світильник',
  setUpLightHint:
    'Кілька коротких кроків, і він засвітить правильними кольорами. Тримайте його на видноті.',
  timeoutExitAndTryAgain: 'Час минув. Вийдіть і спробуйте ще раз!',
  // The forms are in the accusative because they follow "через": 21 gives "21 секунду", 3 gives "3
  // секунди" and 10 gives "10 секунд".
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: `Забагато неправильних спроб. Спробуйте ще раз через ${seconds} секунду.`,
      few: `Забагато неправильних спроб. Спробуйте ще раз через ${seconds} секунди.`,
      many: `Забагато неправильних спроб. Спробуйте ще раз через ${seconds} секунд.`,
      other: `Забагато неправильних спроб. Спробуйте ще раз через ${seconds} секунд.`,
    }),
  validationSucceeded: 'Перевірку пройдено',
  verificationFailed: 'Перевірку не пройдено!',
  // The sentence sends the user to a button "below" by its label, so buttonName must be exactly
  // the text shown on that button.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Для цього треба підтвердити, що пристрій у вас. Натисніть «${buttonName}» нижче й один раз перезапустіть його за відведений час.`,
  verifying: 'Перевірка…',
  verifyTheDevice: 'Перевірте пристрій',
  waitForDevicePasswordReset: 'Скидання пароля пристрою…',
  wifiController: 'Контролер Wi-Fi',
};
