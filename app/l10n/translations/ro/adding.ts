/*
 * Romanian texts for finding, adding, verifying and removing a device. Fixed messages are strings,
 * and messages with a device name, button name or number are functions. Where a number governs a
 * noun, the function hands three ready sentences to the shared plural selector, because Romanian
 * changes both the noun and the words around it.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Built once when the module loads and shared by the two counted texts below. By the Romanian
 * rules 1 is "one"; 0, 2 to 19 and numbers such as 101 to 119 are "few"; 20 to 100 are "other".
 */
const plural = pluralRules('ro');

export const adding: Partial<typeof english> = {
  addingDevice: 'Se adaugă dispozitivul…',
  addLight: (name) => `Adaugă ${name}`,
  allGroupDevicesOffline: 'Toate dispozitivele din grup sunt offline',
  btController: 'Controler BT',
  channelsOfPixelHint:
    'Dacă pe bandă aleargă mai multe culori în loc de una singură, alege celălalt număr.',
  colorOrderHint:
    'Lumina ta arată culorile pe rând. Spune ce culoare vezi și toate vor fi corecte.',
  configurationComplete: 'Configurare încheiată',
  configurationFailed: 'Configurarea a eșuat!',
  configureTheDevice: 'Configurează dispozitivul',
  configuring: 'Se configurează…',
  // The ellipsis is the single character "…", as in the other progress texts here.
  connectingToDevice: (deviceName) => `Se conectează la ${deviceName}…`,
  connectionFailed: 'Conectarea a eșuat!',
  connectTheDevice: 'Conectează dispozitivul',
  deviceAddedSuccessfully: 'Dispozitivul a fost adăugat. Încearcă-l!',
  deviceAlreadyRestarted: 'Dispozitivul a fost repornit',
  deviceCategory: 'Tip de dispozitiv',
  deviceConnected: 'Dispozitiv conectat',
  deviceModelNotSupportedYet: 'Acest model nu este încă acceptat!',
  deviceNameNotFound: (name) => `Dispozitivul ${name} nu a fost găsit`,
  deviceNotFoundEnsureRestarted: 'Dispozitivul nu a fost găsit. Verifică dacă a repornit!',
  devicePasswordHint: 'Scrie parola lui ca să îl controlezi.',
  ledKit: 'Kit LED',
  lightAdded: (name) => `${name} a fost adăugat`,
  lightTypeHint:
    'Uită-te la literele de pe bandă. D sau DIN: are pixeli, fiecare cu culoarea lui. R, G, B sau W: se aprinde toată la fel.',
  manually: 'Manual',
  modelNameHint: 'Numele este pe eticheta controlerului.',
  newDevicePasswordHint:
    'Oricine vrea să controleze această lumină trebuie să scrie aceste patru cifre.',
  noDevicesNearComputerHint:
    'Pornește controlerul aproape de computerul pe care rulează Corvalo și caută din nou.',
  noNearbyDevicesFound: 'Niciun dispozitiv în apropiere',
  noNearbyDevicesHint: 'Pornește controlerul, apropie telefonul și caută din nou.',
  passwordNeedsBluetooth: 'Parola lui poate fi schimbată doar prin Bluetooth.',
  passwordResetTimedOut: 'Timpul pentru resetarea parolei a expirat. Încearcă din nou!',
  pressAndHoldPowerButtonToResetPassword:
    'Pentru a reseta parola, ține apăsat butonul de pornire 3 secunde, până când indicatorul nu mai clipește și rămâne aprins.',
  // The article "cele" and the number appear only from two devices up, so the "one" form names no
  // number. "Few" gives "cele 3 dispozitive", while "other" needs "de" before the noun: "cele 20
  // de dispozitive". Dropping "de" there would be wrong Romanian.
  removeSelectedDevices: (count) =>
    plural(count, {
      one: 'Elimini dispozitivul selectat?',
      few: `Elimini cele ${count} dispozitive selectate?`,
      other: `Elimini cele ${count} de dispozitive selectate?`,
    }),
  removeThisDevice: 'Elimini acest dispozitiv?',
  searchAgain: 'Caută din nou',
  searchComplete: 'Căutare încheiată!',
  searchingHint: 'Luminile tale au nevoie de curent. Ține telefonul aproape de ele.',
  searchingNearComputerHint:
    'Luminile tale au nevoie de curent și trebuie să fie aproape de computerul pe care rulează Corvalo.',
  searchingName: (name) => `Se caută ${name}…`,
  searchingNearbyDevices: 'Se caută dispozitive…',
  searchModels: 'Caută un model',
  setUpLight: 'Hai să îți configurăm lumina',
  setUpLightHint: 'Câțiva pași scurți și strălucește în culorile corecte. Ține-o la vedere.',
  timeoutExitAndTryAgain: 'Timpul a expirat. Ieși și încearcă din nou!',
  // "One" can spell out "o secundă" because in Romanian that form covers the number 1 alone. As a
  // wait counts down, 20 reads "20 de secunde", 19 reads "19 secunde" and 1 reads "o secundă".
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'Prea multe încercări greșite. Încearcă din nou peste o secundă.',
      few: `Prea multe încercări greșite. Încearcă din nou peste ${seconds} secunde.`,
      other: `Prea multe încercări greșite. Încearcă din nou peste ${seconds} de secunde.`,
    }),
  validationSucceeded: 'Verificare reușită',
  verificationFailed: 'Verificarea a eșuat!',
  // The button's label is passed in rather than typed here, so the instruction can quote the same
  // words that the button shows.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Pentru asta trebuie să arăți că ai dispozitivul la tine. Atinge „${buttonName}” mai jos și repornește-l o dată în timpul indicat.`,
  verifying: 'Se verifică…',
  verifyTheDevice: 'Verifică dispozitivul',
  waitForDevicePasswordReset: 'Se așteaptă resetarea parolei…',
  wifiController: 'Controler Wi-Fi',
};
