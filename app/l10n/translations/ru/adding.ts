/*
 * Supplies the Russian texts for finding a device, connecting to it, proving that the user has it
 * at hand, handling its password and setting up its colours. Fixed strings stand beside functions
 * that put in a name or a number. Where a number governs the noun after it, the function goes
 * through a plural chooser instead of a single template. Several messages set the name after a
 * colon, where it can stay in its base form.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Made once at load and shared by the two counting messages below. In the standard Russian
 * categories, one covers 1, 21 and 31 but not 11, few covers 2 to 4 and 22 to 24 but not 12 to 14,
 * many covers 0 and 5 to 20, and other is left for fractions.
 */
const plural = pluralRules('ru');

export const adding: Partial<typeof english> = {
  addingDevice: 'Добавление устройства…',
  addLight: (name) => `Добавить ${name}`,
  allGroupDevicesOffline: 'Все устройства группы не в сети',
  btController: 'BT-контроллер',
  channelsOfPixelHint:
    'Если цвета бегут по ленте там, где должен быть один, выберите другое число.',
  colorOrderHint:
    'Светильник показывает цвета по очереди. Скажите, какой вы видите, и все цвета станут верными.',
  configurationComplete: 'Настройка завершена',
  configurationFailed: 'Не удалось настроить!',
  configureTheDevice: 'Настройте устройство',
  configuring: 'Настройка…',
  // The colon spares the name a case ending, which a wording such as "connecting to" would demand
  // in Russian.
  connectingToDevice: (deviceName) => `Подключение: ${deviceName}…`,
  connectionFailed: 'Не удалось подключиться!',
  connectTheDevice: 'Подключите устройство',
  deviceAddedSuccessfully: 'Устройство добавлено, попробуйте его скорее!',
  deviceAlreadyRestarted: 'Устройство уже перезапущено',
  deviceCategory: 'Тип устройства',
  deviceConnected: 'Устройство подключено',
  deviceModelNotSupportedYet: 'Эта модель пока не поддерживается!',
  deviceNameNotFound: (name) => `Не найдено: ${name}`,
  deviceNotFoundEnsureRestarted: 'Устройство не найдено. Убедитесь, что оно перезапущено!',
  devicePasswordHint: 'Введите пароль устройства, чтобы управлять им.',
  ledKit: 'LED-комплект',
  lightAdded: (name) => `Добавлено: ${name}`,
  lightTypeHint:
    'Посмотрите на буквы на ленте. D или DIN: у неё пиксели, каждый со своим цветом. R, G, B или W: она светится целиком.',
  manually: 'Вручную',
  modelNameHint: 'Название указано на наклейке контроллера.',
  newDevicePasswordHint: 'Эти четыре цифры должен ввести каждый, кто хочет управлять светильником.',
  noDevicesNearComputerHint:
    'Включите контроллер рядом с компьютером, на котором работает Corvalo, и повторите поиск.',
  noNearbyDevicesFound: 'Поблизости ничего не найдено',
  noNearbyDevicesHint: 'Включите контроллер, поднесите к нему телефон и повторите поиск.',
  passwordNeedsBluetooth: 'Пароль можно изменить только по Bluetooth.',
  passwordResetTimedOut: 'Время сброса пароля истекло. Попробуйте ещё раз!',
  pressAndHoldPowerButtonToResetPassword:
    'Чтобы сбросить пароль, удерживайте кнопку питания 3 секунды, пока индикатор не перестанет мигать и не загорится ровно.',
  // Adjective and noun both change with the count, so each form is a full question. A count of 21
  // gives «выбранное устройство», 3 gives «выбранных устройства», and 11 takes many, just as 5
  // does. The number has to stay in the one form, because that form is not limited to 1.
  removeSelectedDevices: (count) =>
    plural(count, {
      one: `Удалить ${count} выбранное устройство?`,
      few: `Удалить ${count} выбранных устройства?`,
      many: `Удалить ${count} выбранных устройств?`,
      other: `Удалить ${count} выбранных устройства?`,
    }),
  removeThisDevice: 'Удалить это устройство?',
  searchAgain: 'Искать снова',
  searchComplete: 'Поиск завершён!',
  searchingHint: 'Светильники должны быть включены. Держите телефон рядом с ними.',
  searchingNearComputerHint:
    'Светильники должны быть включены и находиться рядом с компьютером, на котором работает Corvalo.',
  searchingName: (name) => `Поиск: ${name}…`,
  searchingNearbyDevices: 'Поиск устройств…',
  searchModels: 'Поиск модели',
  setUpLight: 'Давайте настроим ваш светильник',
  setUpLightHint:
    'Несколько коротких шагов, и цвета будут верными. Светильник должен быть у вас на виду.',
  timeoutExitAndTryAgain: 'Время вышло. Выйдите и попробуйте ещё раз!',
  // Only the number and its unit pass through plural, since the rest of the sentence stays the
  // same. The forms are accusative after «через»: 1 gives «1 секунду», 2 gives «2 секунды» and 5
  // gives «5 секунд».
  tryAgainIn: (seconds) =>
    `Слишком много неверных попыток. Повторите через ${plural(seconds, { one: `${seconds} секунду`, few: `${seconds} секунды`, many: `${seconds} секунд`, other: `${seconds} секунды` })}.`,
  validationSucceeded: 'Проверка пройдена',
  verificationFailed: 'Проверка не пройдена!',
  // Pass the caption exactly as the button shows it, because the user is told to look for it by
  // that name.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Для этого нужно подтвердить, что устройство у вас. Нажмите «${buttonName}» ниже и один раз перезапустите его за отведённое время.`,
  verifying: 'Проверка…',
  verifyTheDevice: 'Проверьте устройство',
  waitForDevicePasswordReset: 'Ждём сброса пароля устройства…',
  wifiController: 'Wi-Fi-контроллер',
};
