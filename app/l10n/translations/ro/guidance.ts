/*
 * Romanian texts for the first introduction, for lost connections and failed starts, and for empty
 * or unavailable pages. Several messages distinguish the phone in the user's hand from the
 * computer on which Corvalo runs, because the remedy differs: Bluetooth, for example, has one text
 * for the phone's settings and another for the computer's. Keep that distinction when rewording.
 */
import type { guidance as english } from '../../en/guidance';

/**
 * Unlike most tables here, the keys follow no alphabetical order; related titles and hints stand
 * next to each other instead.
 */
export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Lumina la îndemâna ta',
  introTouchText: 'Alege o culoare și camera îți urmează degetul.',
  introMusicTitle: 'Efecte care se mișcă odată cu tine',
  introMusicText: 'Valuri, scântei și foc, în ritmul muzicii tale.',
  introHomeTitle: 'Toată casa într-un singur loc',
  introHomeText:
    'Benzi, panouri și lămpi: pune-le pe cele de același fel într-un grup și schimbă-le împreună.',
  hostLost: 'Aplicația a pierdut conexiunea',
  hostLostHint: 'Se reconectează singură. Luminile tale rămân cum sunt.',
  otherWindowTookOver: 'Corvalo a fost deschis în altă fereastră',
  otherWindowTookOverHint: 'Pe fiecare telefon, luminile se controlează dintr-o singură fereastră.',
  useHere: 'Folosește aici',
  tooManyPhones: 'Corvalo este folosit pe prea multe telefoane',
  tooManyPhonesHint: 'Închide-l pe unul dintre ele și se deschide singur aici.',
  startFailed: 'Corvalo nu poate porni încă',
  startFailedHint: 'Verifică dacă programul lui rulează pe computerul tău, apoi încearcă din nou.',
  storedDataDamaged:
    'O parte din datele aplicației erau deteriorate și s-au pierdut. Restul sunt încă aici.',
  settingNotKept: 'Ceva nu a putut fi salvat și s-ar putea pierde. Mai este loc pe computerul tău?',
  // The parts follow a colon, so one part or several fit the same sentence.
  startedIncomplete: (parts) =>
    `Aceste părți nu au putut porni: ${parts}. Restul aplicației funcționează.`,
  pageCannotBeOpened: 'Această pagină nu poate fi deschisă',
  computerWithoutNetworkHint: 'Conectează întâi la rețeaua ta computerul pe care rulează Corvalo.',
  noNetworkHint: 'Conectează telefonul la aceeași rețea Wi-Fi ca luminile tale.',
  nothingHereYet: 'Nimic aici încă',
  nothingFound: 'Nu s-a găsit nimic',
  didNotWork: 'Nu a mers. Încearcă din nou.',
  moveByKeyHint: 'Ține apăsat Shift și apasă o săgeată ca să muți',
  // Takes one object with both numbers and prints them unchanged. Position 3 of count 8 reads
  // "Mutat pe locul 3 din 8", so the position has to be counted from 1, not taken straight from an
  // array index.
  movedTo: (place) => `Mutat pe locul ${place.position} din ${place.count}`,
  couldNotLoad: 'Nu s-a putut încărca',
  opensInBrowserOnly: 'Această pagină se deschide doar în browser',
  openInBrowser: 'Deschide în browser',
  // Differs from lightWithoutPage only by first confirming that the light was added.
  newLightWithoutPage: (name) =>
    `${name} a fost adăugat. Nu are încă o pagină proprie, dar îl poți porni și opri aici.`,
  lightWithoutPage: (name) =>
    `${name} nu are încă o pagină proprie, dar îl poți porni și opri aici.`,
  noDevicesHint: 'Pornește controlerul și adaugă-l aici.',
  bluetoothOff: 'Bluetooth este oprit',
  bluetoothOffHint: 'Unele lumini se găsesc doar cu el.',
  allowAccess: 'Permite accesul',
  allowBluetoothOfComputer:
    'Permite-i lui Corvalo să folosească Bluetooth din setările computerului pe care rulează.',
  bluetoothOfComputerStaysOff:
    'Bluetooth nu a putut fi pornit. Încearcă din setările computerului pe care rulează Corvalo.',
  bluetoothStaysOff: 'Bluetooth nu a putut fi pornit. Încearcă din setările telefonului.',
  // Names come after the colon, which lets one light or a whole list end the sentence.
  changeNotReceived: (names) => `Ultima ta modificare nu a ajuns la: ${names}`,
};
