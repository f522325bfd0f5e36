/*
 * Holds the Swedish introduction and the texts shown when the app loses its connection, cannot
 * start, has nothing to list or lacks Bluetooth access. Titles and hints sit under paired keys,
 * for example tooManyPhones and tooManyPhonesHint, and are meant to be read one after the other.
 * Advice differs between the phone and the computer that runs the app, so the two Bluetooth
 * failure texts are not interchangeable. The app's name is part of the strings, not an argument.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Ljus vid fingertopparna',
  introTouchText: 'Välj en färg så följer rummet ditt finger.',
  introMusicTitle: 'Effekter som rör sig med dig',
  introMusicText: 'Vågor, gnistor och eld, i takt med din musik.',
  introHomeTitle: 'Hela hemmet på ett ställe',
  introHomeText:
    'Slingor, paneler och lampor: samla likadana i en grupp och ändra dem tillsammans.',

  hostLost: 'Appen tappade anslutningen',
  hostLostHint: 'Den återansluter av sig själv. Dina lampor fortsätter som de är.',
  otherWindowTookOver: 'Corvalo öppnades i ett annat fönster',
  otherWindowTookOverHint: 'På varje telefon styr ett fönster i taget dina lampor.',
  useHere: 'Använd här',
  tooManyPhones: 'Corvalo används på för många telefoner',
  tooManyPhonesHint: 'Stäng det på en av dem så öppnas det här av sig självt.',
  startFailed: 'Corvalo kan inte starta än',
  startFailedHint: 'Kontrollera att programmet körs på din dator och försök igen.',
  storedDataDamaged:
    'En del av det som appen hade sparat var skadat och är borta. Resten finns kvar.',
  settingNotKept:
    'Något kunde inte sparas och kan glömmas bort. Finns det plats kvar på din dator?',
  // The list of parts is inserted untouched, so its items need to be named in Swedish beforehand.
  startedIncomplete: (parts) =>
    `De här delarna kunde inte starta: ${parts}. Resten av appen fungerar.`,
  pageCannotBeOpened: 'Det går inte att öppna sidan',
  computerWithoutNetworkHint: 'Anslut först datorn som Corvalo körs på till ditt nätverk.',
  noNetworkHint: 'Anslut telefonen till samma wifi som dina lampor.',
  nothingHereYet: 'Inget här än',
  nothingFound: 'Inget hittades',
  didNotWork: 'Det fungerade inte. Försök igen.',
  moveByKeyHint: 'Håll ned Skift och tryck på en piltangent för att flytta',
  // The object is unpacked by field name, so the order of its fields does not matter: position 3
  // and count 8 give "Flyttad till plats 3 av 8".
  movedTo: ({ position, count }) => `Flyttad till plats ${position} av ${count}`,
  couldNotLoad: 'Det gick inte att läsa in',
  opensInBrowserOnly: 'Den här sidan öppnas bara i en webbläsare',
  openInBrowser: 'Öppna i webbläsare',

  // Says the same as lightWithoutPage but first confirms that the light was added, so a change to
  // the shared part belongs in both.
  newLightWithoutPage: (name) =>
    `${name} har lagts till. Den har ingen egen sida än, men du kan slå på och stänga av den här.`,
  lightWithoutPage: (name) =>
    `${name} har ingen egen sida än, men du kan slå på och stänga av den här.`,
  noDevicesHint: 'Slå på din styrenhet och lägg till den här.',
  bluetoothOff: 'Bluetooth är av',
  bluetoothOffHint: 'Vissa lampor går bara att hitta med det.',
  allowAccess: 'Tillåt åtkomst',
  allowBluetoothOfComputer:
    'Låt Corvalo använda Bluetooth i inställningarna på datorn som appen körs på.',
  bluetoothOfComputerStaysOff:
    'Det gick inte att slå på Bluetooth. Prova i inställningarna på datorn som Corvalo körs på.',
  bluetoothStaysOff: 'Det gick inte att slå på Bluetooth. Prova i telefonens inställningar.',
  // The names end the sentence after a colon, so one light or several fit the same wording.
  changeNotReceived: (names) => `Din senaste ändring nådde inte fram till: ${names}`,
};
