/*
 * Bulgarian texts for finding a light, connecting to it, proving that it is at hand and setting it
 * up. Plain strings stand beside functions that put a name or a number into a sentence. The
 * English area supplies the keys and the types of the arguments, so a key that English lacks
 * doesn't compile, while one left out here is shown in English. Where the wording depends on a
 * number, it is chosen when the message is called.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Made once for the whole area. The language must be that of the folder: a test records which
 * rules each message uses and reports any other language.
 */
const plural = pluralRules('bg');

export const adding: Partial<typeof english> = {
  addingDevice: 'Добавяне на устройство…',
  addLight: (name) => `Добавяне на ${name}`,
  allGroupDevicesOffline: 'Всички устройства в групата са офлайн',
  btController: 'BT контролер',
  channelsOfPixelHint:
    'Ако по лентата тичат цветове там, където трябва да има един, изберете другото число.',
  colorOrderHint:
    'Светлината показва цветовете един след друг. Кажете кой виждате и всичките ѝ цветове ще са верни.',
  configurationComplete: 'Настройването завърши',
  configurationFailed: 'Настройването не успя!',
  configureTheDevice: 'Настройте устройството',
  configuring: 'Настройване…',
  connectingToDevice: (deviceName) => `Свързване с ${deviceName}…`,
  connectionFailed: 'Свързването не успя!',
  connectTheDevice: 'Свържете устройството',
  deviceAddedSuccessfully: 'Устройството е добавено, изпробвайте го!',
  deviceAlreadyRestarted: 'Устройството вече е рестартирано',
  deviceCategory: 'Вид устройство',
  deviceConnected: 'Устройството е свързано',
  deviceModelNotSupportedYet: 'Този модел още не се поддържа!',
  // The name follows a colon, so the sentence needn't agree with its gender.
  deviceNameNotFound: (name) => `Не е намерено: ${name}`,
  deviceNotFoundEnsureRestarted: 'Устройството не е намерено. Уверете се, че е рестартирано!',
  devicePasswordHint: 'Въведете паролата му, за да го управлявате.',
  ledKit: 'LED комплект',
  // The participle is neuter whatever the name is, as if it agreed with the word for "device".
  lightAdded: (name) => `${name} е добавено`,
  lightTypeHint:
    'Вижте буквите на лентата. D или DIN: има пиксели, всеки със свой цвят. R, G, B или W: свети цялата заедно.',
  manually: 'Ръчно',
  modelNameHint: 'Името е на етикета на контролера.',
  newDevicePasswordHint:
    'Всеки, който иска да управлява тази светлина, трябва да въведе тези четири цифри.',
  noDevicesNearComputerHint:
    'Включете контролера близо до компютъра, на който работи Corvalo, и потърсете пак.',
  noNearbyDevicesFound: 'Няма намерени устройства наблизо',
  noNearbyDevicesHint: 'Включете контролера, дръжте телефона близо до него и потърсете пак.',
  passwordNeedsBluetooth: 'Паролата му се променя само през Bluetooth.',
  passwordResetTimedOut: 'Времето за нулиране на паролата изтече. Опитайте отново!',
  pressAndHoldPowerButtonToResetPassword:
    'За да нулирате паролата, задръжте бутона за захранване 3 секунди, докато индикаторът спре да мига и остане да свети.',
  // Bulgarian needs only these two forms: 1 takes `one`, while 0, 2 and 21 take `other`. The verb,
  // the adjective and the noun all change with the number, so each form is a whole sentence.
  removeSelectedDevices: (count) =>
    plural(count, {
      one: `Да се премахне ли ${count} избрано устройство?`,
      other: `Да се премахнат ли ${count} избрани устройства?`,
    }),
  removeThisDevice: 'Да се премахне ли това устройство?',
  searchAgain: 'Ново търсене',
  searchComplete: 'Търсенето завърши!',
  searchingHint: 'Светлините ви трябва да имат захранване. Дръжте телефона близо до тях.',
  searchingNearComputerHint:
    'Светлините ви трябва да имат захранване и да са близо до компютъра, на който работи Corvalo.',
  searchingName: (name) => `Търсене на ${name}…`,
  searchingNearbyDevices: 'Търсене на устройства…',
  searchModels: 'Търсене на модел',
  setUpLight: 'Да настроим вашата светлина',
  setUpLightHint: 'Няколко кратки стъпки и ще свети в правилните цветове. Дръжте я пред очите си.',
  timeoutExitAndTryAgain: 'Времето изтече. Излезте и опитайте отново!',
  // Chooses the noun by itself instead of through `plural`: 1 gives "1 секунда", 5 gives "5
  // секунди". That suffices because in Bulgarian only 1 is singular; a language in which 21 or 2
  // has its own form needs the plural rules.
  tryAgainIn: (seconds) =>
    `Твърде много грешни опити. Опитайте отново след ${seconds} ${seconds === 1 ? 'секунда' : 'секунди'}.`,
  validationSucceeded: 'Проверката е успешна',
  verificationFailed: 'Проверката не успя!',
  // The text sends the user to a button below it by its label, so `buttonName` has to be the label
  // exactly as that button shows it in the current language.
  verifyDevicePossessionByRestart: (buttonName) =>
    `За това трябва да се потвърди, че устройството е при вас. Докоснете „${buttonName}“ по-долу и го рестартирайте веднъж в посоченото време.`,
  verifying: 'Проверка…',
  verifyTheDevice: 'Проверете устройството',
  waitForDevicePasswordReset: 'Изчаква се нулиране на паролата на устройството…',
  wifiController: 'Wi-Fi контролер',
};
