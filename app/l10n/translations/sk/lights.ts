/*
 * Tells in Slovak how a light is connected, why it cannot be used and what to try next, beside
 * colour names and short labels. Texts about one particular light are functions of its name; their
 * hints are fixed strings except deviceInUseHint, which names a phone. cloudConnectionLostTips and
 * failedToConnectToWifiTips keep their numbered steps in one string with line breaks, so a new
 * step means renumbering inside the string, and the steps stand apart only where the display keeps
 * those breaks.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: 'Na domovskú stránku',
  backward: 'Dozadu',
  blue: 'Modrá',
  cantJoinMesh: (name) => `${name} sa nemôže pripojiť k vašej sieti mesh`,
  cantJoinMeshHint:
    'Kto spravuje počítač tejto aplikácie, musí nastaviť tajný kľúč, ktorý výrobca vydáva pre nové svetlá.',
  cloudConnection: 'Pripojenie ku cloudu',
  cloudConnectionAvailable: 'Pripojenie ku cloudu je dostupné',
  cloudConnectionLostTips:
    'Spojenie s cloudom sa stratilo:\n1. Skontrolujte, či funguje sieť\n2. Dajte zariadenie bližšie k routeru\n3. Aktualizujte zariadenie na najnovšiu verziu\n4. Reštartujte zariadenie\n5. Nastavte znova jeho sieť',
  connectedOverBluetooth: 'Pripojené cez Bluetooth',
  connectedOverInternet: 'Pripojené cez internet',
  connectedOverMesh: 'Pripojené cez sieť mesh',
  connectedOverWifi: 'Pripojené cez Wi-Fi',
  controllerNotBoundToAccount:
    'Kontrolér nie je priradený k vášmu účtu. Ak ho chcete ovládať cez cloud alebo hlasového asistenta, nastavte znova jeho sieť.',
  creative: 'Štúdio',
  deviceConnectedToCloud: 'Zariadenie je pripojené ku cloudu',
  deviceInUse: (name) => `${name} sa práve používa`,
  // The phone's name stands after a colon and so needs no Slovak case ending.
  deviceInUseHint: (phone) =>
    `Teraz ho má iný telefón: ${phone}. Pripojíte sa, hneď ako bude voľné.`,
  deviceIsUpdating: (name) => `${name} dostáva nový firmvér`,
  deviceIsUpdatingHint: 'Trvá to pár minút. Hneď potom ho môžete používať.',
  deviceNotConnectedToNetworkYet: 'Zariadenie zatiaľ nie je v žiadnej sieti',
  deviceNotGenuine: (name) => `${name}: nepodarilo sa overiť, že ide o originál`,
  deviceNotGenuineHint: 'Vypnite ho, znova zapnite a skúste to ešte raz.',
  // This is for a light that turns the connection down; deviceUnreachable covers one that gives no
  // answer.
  deviceRefuses: (name) => `${name} odmieta pripojenie`,
  // A label with a colon suits any number without plural forms: 1 gives "Nepripojené: 1", 5 gives
  // "Nepripojené: 5".
  devicesDisconnected: (count) => `Nepripojené: ${count}`,
  deviceUnreachable: (name) => `${name} neodpovedá`,
  deviceUnreachableHint: 'Skontrolujte, či má napájanie a je dosť blízko, a skúste to znova.',
  doYouWantToDisconnect: 'Chcete sa odpojiť?',
  editColor: 'Upraviť farbu',
  failedToConnectToWifiTips:
    'Pripojenie k Wi-Fi zlyhalo:\n1. Dajte zariadenie bližšie k routeru\n2. Skontrolujte, či router prijíma ďalšie zariadenia\n3. Skontrolujte, či router zariadenie neblokuje\n4. Skontrolujte, či má zariadenie dosť energie\n5. Aktualizujte zariadenie na najnovšiu verziu\n6. Reštartujte zariadenie\n7. Nastavte znova jeho sieť',
  favorites: 'Obľúbené',
  green: 'Zelená',
  // Joins two ready texts, so both must already be in Slovak: "Frekvencia" and "50" give
  // "Frekvencia: 50".
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matica',
  motor: 'Motor',
  newVersion: 'Nová verzia',
  notSignedInCloudControlUnavailable:
    'Nie ste prihlásení. Ovládanie cez cloud a hlasového asistenta nie je dostupné.',
  playlist: 'Playlist',
  powerOffRebootAndRetry: 'Zariadenie vypnite, znova zapnite a skúste to ešte raz.',
  red: 'Červená',
  successfullyConnectedToWifi: (ssid) => `Pripojené k Wi-Fi: ${ssid}`,
  tutorial: 'Návod',
  white: 'Biela',
  wifiConnected: 'Wi-Fi pripojená',
  wifiNotConnected: 'Wi-Fi nepripojená',
};
