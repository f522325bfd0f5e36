/*
 * Dutch texts that guide the user around the app itself: the introduction, a lost or taken-over
 * session, start and storage problems, empty pages and Bluetooth access. Messages often come as a
 * title and a hint that share a key stem. Some hints exist in two versions, since Bluetooth and
 * the network may have to be fixed on the phone or on the computer that runs the app, and the
 * caller picks the one that fits.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Licht onder je vingers',
  introTouchText: 'Kies een kleur en de kamer volgt je vinger.',
  introMusicTitle: 'Effecten die meebewegen',
  introMusicText: 'Golven, vonken en vuur, op de maat van je muziek.',
  introHomeTitle: 'Je hele huis op één plek',
  introHomeText: 'Strips, panelen en lampen: zet dezelfde in een groep en verander ze samen.',

  hostLost: 'De app is de verbinding kwijt',
  hostLostHint: 'Hij maakt vanzelf weer verbinding. Je lampen blijven zoals ze zijn.',
  otherWindowTookOver: 'Corvalo is in een ander venster geopend',
  otherWindowTookOverHint: 'Op elke telefoon bedient één venster tegelijk je lampen.',
  useHere: 'Hier gebruiken',
  tooManyPhones: 'Corvalo is op te veel telefoons in gebruik',
  tooManyPhonesHint: 'Sluit het op een ervan, dan opent het hier vanzelf.',
  startFailed: 'Corvalo kan nog niet starten',
  startFailedHint: 'Controleer of het programma op je computer draait en probeer het opnieuw.',
  storedDataDamaged:
    'Een deel van wat de app had opgeslagen was beschadigd en is weg. De rest is er nog.',
  settingNotKept:
    'Iets kon niet worden opgeslagen en wordt misschien vergeten. Is er nog ruimte op je computer?',
  // The parts follow a colon, so the list can hold one or several without changing the sentence.
  startedIncomplete: (parts) =>
    `Deze onderdelen konden niet starten: ${parts}. De rest van de app werkt.`,
  pageCannotBeOpened: 'Deze pagina kan niet worden geopend',
  computerWithoutNetworkHint: 'Verbind eerst de computer waarop Corvalo draait met je netwerk.',
  noNetworkHint: 'Verbind je telefoon met dezelfde wifi als je lampen.',
  nothingHereYet: 'Hier is nog niets',
  nothingFound: 'Niets gevonden',
  didNotWork: 'Dat is niet gelukt. Probeer het opnieuw.',
  moveByKeyHint: 'Houd Shift ingedrukt en druk op een pijltoets om te verplaatsen',
  // The position is printed as passed, so it has to count from 1: an item moved to index 1 in a
  // list of 5 needs position 2 and reads "plek 2 van 5".
  movedTo: ({ position, count }) => `Verplaatst naar plek ${position} van ${count}`,
  couldNotLoad: 'Dit kon niet worden geladen',
  opensInBrowserOnly: 'Deze pagina opent alleen in een browser',
  openInBrowser: 'Openen in browser',

  // Confirms that the light was just added; lightWithoutPage says the same about its missing page
  // for a light that was there already.
  newLightWithoutPage: (name) =>
    `${name} is toegevoegd. Het heeft nog geen eigen pagina, maar je kunt het hier aan- en uitzetten.`,
  lightWithoutPage: (name) =>
    `${name} heeft nog geen eigen pagina, maar je kunt het hier aan- en uitzetten.`,
  noDevicesHint: 'Zet je controller aan en voeg hem hier toe.',
  bluetoothOff: 'Bluetooth staat uit',
  bluetoothOffHint: 'Sommige lampen zijn alleen daarmee te vinden.',
  allowAccess: 'Toegang toestaan',
  allowBluetoothOfComputer:
    'Sta Corvalo toe bluetooth te gebruiken in de instellingen van de computer waarop het draait.',
  bluetoothOfComputerStaysOff:
    'Bluetooth kon niet worden aangezet. Probeer het in de instellingen van de computer waarop Corvalo draait.',
  bluetoothStaysOff:
    'Bluetooth kon niet worden aangezet. Probeer het in de instellingen van je telefoon.',
  // Names the lights that missed the change, after a colon so that one or several names fit.
  changeNotReceived: (names) => `Je laatste wijziging is niet aangekomen bij: ${names}`,
};
