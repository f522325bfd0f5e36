/*
 * Supplies the Czech wording that guides a reader through the app: the three introduction pages,
 * start and connection problems, empty lists, and Bluetooth that is off or not allowed. Many
 * entries are pairs in which the one ending in `Hint` says what to do about the state named by the
 * other. Bluetooth advice is split the same way as the hardware, between the phone's settings and
 * those of the computer that runs the app.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Světlo na dotek prstu',
  introTouchText: 'Vyberte barvu a místnost následuje váš prst.',
  introMusicTitle: 'Efekty, které žijí s vámi',
  introMusicText: 'Vlny, jiskry a oheň v rytmu vaší hudby.',
  introHomeTitle: 'Celý domov na jednom místě',
  introHomeText: 'Pásky, panely a lampy: spojte stejné do skupiny a měňte je najednou.',

  hostLost: 'Aplikace ztratila spojení',
  hostLostHint: 'Připojí se znovu sama. Vaše světla svítí dál jako dosud.',
  otherWindowTookOver: 'Corvalo bylo otevřeno v jiném okně',
  otherWindowTookOverHint: 'Na každém telefonu ovládá světla vždy jen jedno okno.',
  useHere: 'Použít tady',
  tooManyPhones: 'Corvalo běží na příliš mnoha telefonech',
  tooManyPhonesHint: 'Zavřete ho na jednom z nich a tady se otevře samo.',
  startFailed: 'Corvalo se zatím nemůže spustit',
  startFailedHint: 'Zkontrolujte, jestli jeho program běží na počítači, a zkuste to znovu.',
  storedDataDamaged: 'Část uložených dat byla poškozená a je pryč. Zbytek zůstal.',
  settingNotKept: 'Něco se nepodařilo uložit a možná se to ztratí. Je na počítači ještě místo?',
  // `parts` is inserted unchanged, so it must already be readable Czech text.
  startedIncomplete: (parts) => `Nepodařilo se spustit: ${parts}. Zbytek aplikace funguje.`,
  pageCannotBeOpened: 'Tuto stránku nelze otevřít',
  computerWithoutNetworkHint: 'Nejdřív připojte k síti počítač, na kterém běží Corvalo.',
  noNetworkHint: 'Připojte telefon ke stejné síti Wi-Fi jako světla.',
  nothingHereYet: 'Zatím tu nic není',
  nothingFound: 'Nic nenalezeno',
  didNotWork: 'To se nepovedlo. Zkuste to znovu.',
  moveByKeyHint: 'Přesunete podržením klávesy Shift a stiskem šipky',
  // Takes one object and prints the position without adding 1, so callers must count from 1:
  // position 2 and count 5 give 'Přesunuto na místo 2 z 5'.
  movedTo: (place) => `Přesunuto na místo ${place.position} z ${place.count}`,
  couldNotLoad: 'Tohle se nepodařilo načíst',
  opensInBrowserOnly: 'Tato stránka se otevírá jen v prohlížeči',
  openInBrowser: 'Otevřít v prohlížeči',

  // Meant for the moment of adding, whereas `lightWithoutPage` says the same of a light that is
  // already there.
  newLightWithoutPage: (name) =>
    `Přidáno: ${name}. Zařízení zatím nemá vlastní stránku, ale můžete ho tu zapínat a vypínat.`,
  lightWithoutPage: (name) =>
    `${name} zatím nemá vlastní stránku, ale zařízení tu můžete zapínat a vypínat.`,
  noDevicesHint: 'Zapněte kontrolér a přidejte ho tady.',
  bluetoothOff: 'Bluetooth je vypnutý',
  bluetoothOffHint: 'Některá světla se bez něj nedají najít.',
  allowAccess: 'Povolit přístup',
  allowBluetoothOfComputer:
    'Povolte aplikaci Corvalo Bluetooth v nastavení počítače, na kterém běží.',
  bluetoothOfComputerStaysOff:
    'Bluetooth se nepodařilo zapnout. Zkuste to v nastavení počítače, na kterém běží Corvalo.',
  bluetoothStaysOff: 'Bluetooth se nepodařilo zapnout. Zkuste to v nastavení telefonu.',
  // Names the lights after a colon, so one wording serves a single light or several.
  changeNotReceived: (names) => `Poslední změna nedorazila na: ${names}`,
};
