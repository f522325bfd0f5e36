/*
 * Supplies the Czech wording for adding a light: searching, connecting, setting up colours, and
 * setting, entering or resetting its password. Hints come in two variants where the place matters,
 * one for a phone held near the light and one for the computer that runs the app. Most entries are
 * fixed strings; the functions insert a name or pick a plural form through the shared `plural`
 * helper, which must exist before any of them is called.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Czech sorts whole numbers into three groups: 1 is `one`, 2 to 4 are `few`, and 0 or 5 and above
 * are `other`. The calls below supply a text for each.
 */
const plural = pluralRules('cs');

export const adding: Partial<typeof english> = {
  addingDevice: 'Přidávání zařízení…',
  addLight: (name) => `Přidat ${name}`,
  allGroupDevicesOffline: 'Všechna zařízení ve skupině jsou offline',
  btController: 'Kontrolér BT',
  channelsOfPixelHint: 'Pokud páskem běží barvy, i když má ukazovat jednu, zvolte druhé číslo.',
  colorOrderHint:
    'Světlo ukazuje jednu barvu po druhé. Řekněte, kterou vidíte, a všechny budou správně.',
  configurationComplete: 'Nastavení dokončeno',
  configurationFailed: 'Nastavení se nezdařilo!',
  configureTheDevice: 'Nastavte zařízení',
  configuring: 'Nastavování…',
  // With the name after a colon it stays in its basic form; inside a Czech sentence it would need
  // a case ending.
  connectingToDevice: (deviceName) => `Připojování: ${deviceName}…`,
  connectionFailed: 'Připojení se nezdařilo!',
  connectTheDevice: 'Připojte zařízení',
  deviceAddedSuccessfully: 'Zařízení je přidané. Hned si ho vyzkoušejte!',
  deviceAlreadyRestarted: 'Zařízení už bylo restartováno',
  deviceCategory: 'Druh zařízení',
  deviceConnected: 'Zařízení připojeno',
  deviceModelNotSupportedYet: 'Tento model zatím není podporovaný!',
  deviceNameNotFound: (name) => `Zařízení ${name} nebylo nalezeno`,
  deviceNotFoundEnsureRestarted: 'Zařízení nebylo nalezeno. Zkontrolujte, že se restartovalo!',
  devicePasswordHint: 'Zadejte jeho heslo a můžete ho ovládat.',
  ledKit: 'Sada LED',
  lightAdded: (name) => `Přidáno: ${name}`,
  lightTypeHint:
    'Podívejte se na písmena na pásku. D nebo DIN: má pixely, každý s vlastní barvou. R, G, B nebo W: svítí jako celek.',
  manually: 'Ručně',
  modelNameHint: 'Název je na štítku kontroléru.',
  newDevicePasswordHint: 'Kdo chce toto světlo ovládat, musí zadat tyto čtyři číslice.',
  noDevicesNearComputerHint:
    'Zapněte kontrolér blízko počítače, na kterém běží Corvalo, a hledejte znovu.',
  noNearbyDevicesFound: 'V okolí nejsou žádná zařízení',
  noNearbyDevicesHint: 'Zapněte kontrolér, držte telefon blízko něj a hledejte znovu.',
  passwordNeedsBluetooth: 'Jeho heslo se dá změnit jen přes Bluetooth.',
  passwordResetTimedOut: 'Obnovení hesla trvalo příliš dlouho. Zkuste to znovu!',
  pressAndHoldPowerButtonToResetPassword:
    'Heslo obnovíte tak, že podržíte tlačítko napájení 3 sekundy, dokud kontrolka nepřestane blikat a nezačne svítit.',
  // The noun looks the same in each form, but the adjective changes: 3 gives 'Odebrat 3 vybraná
  // zařízení?' and 5 gives 'Odebrat 5 vybraných zařízení?'. For 1 the number is dropped, since the
  // singular already says it.
  removeSelectedDevices: (count) =>
    plural(count, {
      one: 'Odebrat vybrané zařízení?',
      few: `Odebrat ${count} vybraná zařízení?`,
      other: `Odebrat ${count} vybraných zařízení?`,
    }),
  removeThisDevice: 'Odebrat toto zařízení?',
  searchAgain: 'Hledat znovu',
  searchComplete: 'Hledání dokončeno!',
  searchingHint: 'Světla musí mít napájení. Držte telefon blízko nich.',
  searchingNearComputerHint:
    'Světla musí mít napájení a být blízko počítače, na kterém běží Corvalo.',
  searchingName: (name) => `Hledání: ${name}…`,
  searchingNearbyDevices: 'Hledání zařízení v okolí…',
  searchModels: 'Hledat model',
  setUpLight: 'Nastavme vaše světlo',
  setUpLightHint: 'Pár krátkých kroků a bude svítit správnými barvami. Mějte ho na očích.',
  timeoutExitAndTryAgain: 'Čas vypršel. Vraťte se a zkuste to znovu!',
  // The unit follows the number: 1 gives 'sekundu', 3 gives 'sekundy', 30 gives 'sekund'. Pass
  // whole seconds, because Czech puts fractions in a fourth group, `many`, that has no text here.
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'Příliš mnoho chybných pokusů. Zkuste to znovu za 1 sekundu.',
      few: `Příliš mnoho chybných pokusů. Zkuste to znovu za ${seconds} sekundy.`,
      other: `Příliš mnoho chybných pokusů. Zkuste to znovu za ${seconds} sekund.`,
    }),
  validationSucceeded: 'Ověření proběhlo',
  verificationFailed: 'Ověření se nezdařilo!',
  // `buttonName` must be the label exactly as the button shows it, in Czech too, or the reader
  // can't find the button that the sentence tells them to tap.
  verifyDevicePossessionByRestart: (buttonName) =>
    `K tomu je třeba ověřit, že máte zařízení u sebe. Klepněte dole na „${buttonName}“ a v daném čase je jednou restartujte.`,
  verifying: 'Ověřování…',
  verifyTheDevice: 'Ověřte zařízení',
  waitForDevicePasswordReset: 'Obnovování hesla zařízení…',
  wifiController: 'Kontrolér Wi-Fi',
};
