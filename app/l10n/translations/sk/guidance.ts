/*
 * Holds the Slovak texts that introduce the app and explain lost connections, failed starts, empty
 * pages and Bluetooth access. A title and its hint are separate keys, as with hostLost and
 * hostLostHint, so a change to one should be read together with the other. Where the program runs
 * matters: bluetoothOfComputerStaysOff points to the computer's settings, bluetoothStaysOff to the
 * phone's. The app's name is written out in several strings, so a new name means editing them one
 * by one.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Svetlo na dotyk prsta',
  introTouchText: 'Vyberte farbu a miestnosť nasleduje váš prst.',
  introMusicTitle: 'Efekty, ktoré žijú s vami',
  introMusicText: 'Vlny, iskry a oheň v rytme vašej hudby.',
  introHomeTitle: 'Celý domov na jednom mieste',
  introHomeText: 'Pásiky, panely a lampy: spojte rovnaké do skupiny a meňte ich naraz.',

  hostLost: 'Aplikácia stratila spojenie',
  hostLostHint: 'Pripojí sa znova sama. Vaše svetlá svietia ďalej ako doteraz.',
  otherWindowTookOver: 'Corvalo sa otvorilo v inom okne',
  otherWindowTookOverHint: 'Na každom telefóne ovláda svetlá vždy len jedno okno.',
  useHere: 'Použiť tu',
  tooManyPhones: 'Corvalo beží na príliš mnohých telefónoch',
  tooManyPhonesHint: 'Zatvorte ho na jednom z nich a tu sa otvorí samo.',
  startFailed: 'Corvalo sa zatiaľ nemôže spustiť',
  startFailedHint: 'Skontrolujte, či jeho program beží na počítači, a skúste to znova.',
  storedDataDamaged: 'Časť uložených údajov bola poškodená a je preč. Zvyšok zostal.',
  settingNotKept: 'Niečo sa nepodarilo uložiť a možno sa to stratí. Je na počítači ešte miesto?',
  // The parts are inserted as they come, so they must already be readable text with any separators
  // included.
  startedIncomplete: (parts) => `Nepodarilo sa spustiť: ${parts}. Zvyšok aplikácie funguje.`,
  pageCannotBeOpened: 'Túto stránku nemožno otvoriť',
  computerWithoutNetworkHint: 'Najprv pripojte k sieti počítač, na ktorom beží Corvalo.',
  noNetworkHint: 'Pripojte telefón k rovnakej sieti Wi-Fi ako svetlá.',
  nothingHereYet: 'Zatiaľ tu nič nie je',
  nothingFound: 'Nič sa nenašlo',
  didNotWork: 'Nepodarilo sa to. Skúste to znova.',
  moveByKeyHint: 'Presuniete podržaním klávesu Shift a stlačením šípky',
  // Position and total arrive as named fields of one object, so they cannot be swapped by argument
  // order: position 2 and count 5 give "Presunuté na miesto 2 z 5".
  movedTo: (place) => `Presunuté na miesto ${place.position} z ${place.count}`,
  couldNotLoad: 'Toto sa nepodarilo načítať',
  opensInBrowserOnly: 'Táto stránka sa otvára len v prehliadači',
  openInBrowser: 'Otvoriť v prehliadači',

  // The added light's name follows a colon and the next sentence speaks of "zariadenie", so no
  // word has to match the gender of the name.
  newLightWithoutPage: (name) =>
    `Pridané: ${name}. Zariadenie zatiaľ nemá vlastnú stránku, ale môžete ho tu zapínať a vypínať.`,
  lightWithoutPage: (name) =>
    `${name} zatiaľ nemá vlastnú stránku, ale zariadenie tu môžete zapínať a vypínať.`,
  noDevicesHint: 'Zapnite kontrolér a pridajte ho tu.',
  bluetoothOff: 'Bluetooth je vypnutý',
  bluetoothOffHint: 'Niektoré svetlá sa bez neho nedajú nájsť.',
  allowAccess: 'Povoliť prístup',
  allowBluetoothOfComputer:
    'Povoľte aplikácii Corvalo Bluetooth v nastaveniach počítača, na ktorom beží.',
  bluetoothOfComputerStaysOff:
    'Bluetooth sa nepodarilo zapnúť. Skúste to v nastaveniach počítača, na ktorom beží Corvalo.',
  bluetoothStaysOff: 'Bluetooth sa nepodarilo zapnúť. Skúste to v nastaveniach telefónu.',
  changeNotReceived: (names) => `Posledná zmena nedorazila na: ${names}`,
};
