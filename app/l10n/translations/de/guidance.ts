/*
 * Holds the German introduction, the messages about lost connections, failed starts and storage,
 * and general hints. The app runs on a computer and is used from a phone, so the wording has to
 * say on which of the two the user must act. That is why some Bluetooth hints exist twice, once
 * for the computer's settings and once for the phone's. Swapping such a pair would send the user
 * to the wrong device.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Licht auf Fingertipp',
  introTouchText: 'Wähl eine Farbe, und der Raum folgt deinem Finger.',
  introMusicTitle: 'Effekte, die mitgehen',
  introMusicText: 'Wellen, Funken und Feuer im Takt deiner Musik.',
  introHomeTitle: 'Dein ganzes Zuhause an einem Ort',
  introHomeText:
    'Streifen, Panels und Lampen: Fass gleiche zu einer Gruppe zusammen und ändere sie gemeinsam.',

  hostLost: 'Die App hat die Verbindung verloren',
  hostLostHint: 'Sie verbindet sich von selbst neu. Deine Lichter leuchten so weiter.',
  otherWindowTookOver: 'Corvalo wurde in einem anderen Fenster geöffnet',
  otherWindowTookOverHint: 'Auf jedem Handy steuert immer nur ein Fenster deine Lichter.',
  useHere: 'Hier verwenden',
  tooManyPhones: 'Corvalo läuft auf zu vielen Handys',
  tooManyPhonesHint: 'Schließ es auf einem davon, dann öffnet es sich hier von selbst.',
  startFailed: 'Corvalo kann noch nicht starten',
  startFailedHint: 'Prüfe, ob das Programm auf deinem Computer läuft, und versuch es noch einmal.',
  storedDataDamaged:
    'Ein Teil der gespeicherten Daten war beschädigt und ist weg. Der Rest ist noch da.',
  settingNotKept:
    'Etwas konnte nicht gespeichert werden und geht vielleicht verloren. Ist auf deinem Computer noch Platz?',
  // parts goes in unchanged behind a colon, so it must already be a readable list; one part or
  // several fit the same sentence.
  startedIncomplete: (parts) =>
    `Diese Teile konnten nicht starten: ${parts}. Der Rest der App funktioniert.`,
  pageCannotBeOpened: 'Diese Seite lässt sich nicht öffnen',
  computerWithoutNetworkHint:
    'Verbinde zuerst den Computer, auf dem Corvalo läuft, mit deinem Netzwerk.',
  noNetworkHint: 'Verbinde dein Handy mit demselben WLAN wie deine Lichter.',
  nothingHereYet: 'Hier ist noch nichts',
  nothingFound: 'Nichts gefunden',
  didNotWork: 'Das hat nicht geklappt. Versuch es bitte noch einmal.',
  moveByKeyHint: 'Zum Verschieben die Umschalttaste halten und eine Pfeiltaste drücken',
  // Both numbers are shown as passed, so position has to count from 1: position 2 and count 5 give
  // "Auf Platz 2 von 5 verschoben", while a zero-based index would name a place 0.
  movedTo: ({ position, count }) => `Auf Platz ${position} von ${count} verschoben`,
  couldNotLoad: 'Das konnte nicht geladen werden',
  opensInBrowserOnly: 'Diese Seite öffnet sich nur in einem Browser',
  openInBrowser: 'Im Browser öffnen',

  // Meant for the moment right after adding, since it first confirms that the light was added.
  // lightWithoutPage says the same about a page without that confirmation.
  newLightWithoutPage: (name) =>
    `${name} ist hinzugefügt. Es hat noch keine eigene Seite, aber du kannst es hier ein- und ausschalten.`,
  lightWithoutPage: (name) =>
    `${name} hat noch keine eigene Seite, aber du kannst es hier ein- und ausschalten.`,
  noDevicesHint: 'Schalte deinen Controller ein und füg ihn hier hinzu.',
  bluetoothOff: 'Bluetooth ist aus',
  bluetoothOffHint: 'Manche Lichter lassen sich nur damit finden.',
  allowAccess: 'Zugriff erlauben',
  allowBluetoothOfComputer:
    'Erlaube Corvalo den Zugriff auf Bluetooth, und zwar in den Einstellungen des Computers, auf dem es läuft.',
  bluetoothOfComputerStaysOff:
    'Bluetooth ließ sich nicht einschalten. Versuch es in den Einstellungen des Computers, auf dem Corvalo läuft.',
  bluetoothStaysOff:
    'Bluetooth ließ sich nicht einschalten. Versuch es in den Einstellungen deines Handys.',
  // The names stand last, behind the colon, so the sentence stays the same for one light or many.
  changeNotReceived: (names) => `Deine letzte Änderung kam nicht an: ${names}`,
};
