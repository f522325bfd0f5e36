/*
 * Supplies the Slovak texts for finding a device, connecting to it, proving that the user has it
 * at hand, handling its password and setting up its colours. Functions insert a name or a number
 * into a sentence, and the two that depend on a count choose among whole sentences through the
 * plural chooser. Nothing is translated on the way, so names and button captions must arrive ready
 * to show.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Made once at load for the two counting messages. In the standard Slovak categories one means
 * exactly 1 and few means 2 to 4, while 0 and whole numbers from 5 up take other. Unlike in
 * Russian, 21 and 22 do not return to one and few.
 */
const plural = pluralRules('sk');

export const adding: Partial<typeof english> = {
  addingDevice: 'Pridáva sa zariadenie…',
  addLight: (name) => `Pridať ${name}`,
  allGroupDevicesOffline: 'Všetky zariadenia v skupine sú offline',
  btController: 'Kontrolér BT',
  channelsOfPixelHint: 'Ak pásikom bežia farby, hoci má ukazovať jednu, zvoľte druhé číslo.',
  colorOrderHint:
    'Svetlo ukazuje jednu farbu po druhej. Povedzte, ktorú vidíte, a všetky budú správne.',
  configurationComplete: 'Nastavenie dokončené',
  configurationFailed: 'Nastavenie zlyhalo!',
  configureTheDevice: 'Nastavte zariadenie',
  configuring: 'Nastavuje sa…',
  // The name is the subject of «Pripája sa», so it stays in the nominative and needs no case
  // ending.
  connectingToDevice: (deviceName) => `Pripája sa ${deviceName}…`,
  connectionFailed: 'Pripojenie zlyhalo!',
  connectTheDevice: 'Pripojte zariadenie',
  deviceAddedSuccessfully: 'Zariadenie je pridané. Hneď si ho vyskúšajte!',
  deviceAlreadyRestarted: 'Zariadenie sa už reštartovalo',
  deviceCategory: 'Druh zariadenia',
  deviceConnected: 'Zariadenie pripojené',
  deviceModelNotSupportedYet: 'Tento model zatiaľ nie je podporovaný!',
  // The neuter «nenašlo» agrees with «Zariadenie», which is why that noun stands before the name.
  deviceNameNotFound: (name) => `Zariadenie ${name} sa nenašlo`,
  deviceNotFoundEnsureRestarted: 'Zariadenie sa nenašlo. Skontrolujte, či sa reštartovalo!',
  devicePasswordHint: 'Zadajte jeho heslo a môžete ho ovládať.',
  ledKit: 'Súprava LED',
  // The colon keeps «Pridané» apart from the name, so the two need not agree in gender.
  lightAdded: (name) => `Pridané: ${name}`,
  lightTypeHint:
    'Pozrite sa na písmená na pásiku. D alebo DIN: má pixely, každý s vlastnou farbou. R, G, B alebo W: svieti ako celok.',
  manually: 'Ručne',
  modelNameHint: 'Názov je na štítku kontroléra.',
  newDevicePasswordHint: 'Kto chce toto svetlo ovládať, musí zadať tieto štyri číslice.',
  noDevicesNearComputerHint:
    'Zapnite kontrolér blízko počítača, na ktorom beží Corvalo, a hľadajte znova.',
  noNearbyDevicesFound: 'V okolí nie sú žiadne zariadenia',
  noNearbyDevicesHint: 'Zapnite kontrolér, držte telefón blízko neho a hľadajte znova.',
  passwordNeedsBluetooth: 'Jeho heslo sa dá zmeniť len cez Bluetooth.',
  passwordResetTimedOut: 'Obnovenie hesla trvalo príliš dlho. Skúste to znova!',
  pressAndHoldPowerButtonToResetPassword:
    'Heslo obnovíte tak, že podržíte tlačidlo napájania 3 sekundy, kým kontrolka neprestane blikať a nezačne svietiť.',
  // The one form can leave out the number because it is chosen for 1 alone; the Russian text has
  // to print it, as 21 lands there too. A count of 3 gives «3 vybrané zariadenia» and 5 gives «5
  // vybraných zariadení».
  removeSelectedDevices: (count) =>
    plural(count, {
      one: 'Odstrániť vybrané zariadenie?',
      few: `Odstrániť ${count} vybrané zariadenia?`,
      other: `Odstrániť ${count} vybraných zariadení?`,
    }),
  removeThisDevice: 'Odstrániť toto zariadenie?',
  searchAgain: 'Hľadať znova',
  searchComplete: 'Hľadanie dokončené!',
  searchingHint: 'Svetlá musia mať napájanie. Držte telefón blízko nich.',
  searchingNearComputerHint:
    'Svetlá musia mať napájanie a byť blízko počítača, na ktorom beží Corvalo.',
  // A present-tense verb shows no gender, so the name can follow it directly.
  searchingName: (name) => `Hľadá sa ${name}…`,
  searchingNearbyDevices: 'Hľadajú sa zariadenia…',
  searchModels: 'Hľadať model',
  setUpLight: 'Nastavme vaše svetlo',
  setUpLightHint: 'Pár krátkych krokov a bude svietiť správnymi farbami. Majte ho na očiach.',
  timeoutExitAndTryAgain: 'Čas vypršal. Vráťte sa a skúste to znova!',
  // Each form holds the complete message, so a change of wording has to be made in all three. The
  // 1 is written out in the first, which serves no other number; 3 gives «o 3 sekundy» and 10
  // gives «o 10 sekúnd».
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'Príliš veľa chybných pokusov. Skúste to znova o 1 sekundu.',
      few: `Príliš veľa chybných pokusov. Skúste to znova o ${seconds} sekundy.`,
      other: `Príliš veľa chybných pokusov. Skúste to znova o ${seconds} sekúnd.`,
    }),
  validationSucceeded: 'Overenie prebehlo',
  verificationFailed: 'Overenie zlyhalo!',
  // The caption must match the button on the screen, because the user is told to tap it by name
  // before restarting the device.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Na to treba overiť, že máte zariadenie pri sebe. Ťuknite dole na „${buttonName}“ a v danom čase ho raz reštartujte.`,
  verifying: 'Overuje sa…',
  verifyTheDevice: 'Overte zariadenie',
  waitForDevicePasswordReset: 'Obnovuje sa heslo zariadenia…',
  wifiController: 'Kontrolér Wi-Fi',
};
