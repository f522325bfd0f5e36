/*
 * Supplies the German wording for adding a light, from the search through connection and colour
 * setup to its password. The reader is addressed informally with 'du', so new entries should keep
 * that tone. Names are inserted by small functions, and the waiting time after wrong passwords
 * takes its singular or plural from the shared `plural` helper. Where the app runs on a computer,
 * separate hints ask for the light to be near that computer instead of the phone.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * German needs only `one` for 1 and `other` for the rest, so there is no `few` text as in Czech.
 */
const plural = pluralRules('de');

/**
 * Typed against the English section: keys can be missing, but an unknown key or a function with
 * the wrong parameters fails to compile.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Gerät wird hinzugefügt …',
  addLight: (name) => `${name} hinzufügen`,
  allGroupDevicesOffline: 'Alle Geräte der Gruppe sind offline',
  btController: 'BT-Controller',
  channelsOfPixelHint:
    'Laufen Farben durch den Streifen, wo er nur eine zeigen soll, nimm die andere Zahl.',
  colorOrderHint:
    'Dein Licht zeigt eine Farbe nach der anderen. Sag, welche du siehst, und alle Farben stimmen.',
  configurationComplete: 'Einrichtung abgeschlossen',
  configurationFailed: 'Einrichtung fehlgeschlagen!',
  configureTheDevice: 'Gerät einrichten',
  configuring: 'Wird eingerichtet …',
  // German sets a space before the ellipsis when it stands for left-out words, so the gap after
  // the name is intended.
  connectingToDevice: (deviceName) => `Verbinden mit ${deviceName} …`,
  connectionFailed: 'Verbindung fehlgeschlagen!',
  connectTheDevice: 'Gerät verbinden',
  deviceAddedSuccessfully: 'Das Gerät ist hinzugefügt. Probier es gleich aus!',
  deviceAlreadyRestarted: 'Gerät ist neu gestartet',
  deviceCategory: 'Geräteart',
  deviceConnected: 'Gerät verbunden',
  deviceModelNotSupportedYet: 'Dieses Modell wird noch nicht unterstützt!',
  deviceNameNotFound: (name) => `${name} nicht gefunden`,
  deviceNotFoundEnsureRestarted: 'Gerät nicht gefunden. Sieh nach, ob es wieder am Strom ist!',
  devicePasswordHint: 'Gib sein Passwort ein, um es zu steuern.',
  ledKit: 'LED-Set',
  // 'ist hinzugefügt' doesn't change with the gender of the name, so any device name fits.
  lightAdded: (name) => `${name} ist hinzugefügt`,
  lightTypeHint:
    'Welche Buchstaben stehen auf deinem Streifen? Bei D oder DIN hat jedes Pixel eine eigene Farbe, bei R, G, B oder W leuchtet er als Ganzes.',
  manually: 'Manuell',
  modelNameHint: 'Der Name steht auf dem Etikett des Controllers.',
  newDevicePasswordHint: 'Wer dieses Licht steuern will, muss diese vier Ziffern eingeben.',
  noDevicesNearComputerHint:
    'Schalte den Controller nahe bei dem Computer ein, auf dem Corvalo läuft, und such noch einmal.',
  noNearbyDevicesFound: 'Keine Geräte in der Nähe gefunden',
  noNearbyDevicesHint: 'Schalte den Controller ein, halt das Handy nah daran und such noch einmal.',
  passwordNeedsBluetooth: 'Sein Passwort lässt sich nur über Bluetooth ändern.',
  passwordResetTimedOut:
    'Das Zurücksetzen des Passworts hat zu lange gedauert. Versuch es noch einmal!',
  pressAndHoldPowerButtonToResetPassword:
    'Halt zum Zurücksetzen des Passworts die Ein/Aus-Taste 3 Sekunden lang gedrückt, bis die Anzeige nicht mehr blinkt, sondern dauerhaft leuchtet.',
  removeSelectedDevices: (count) => `Die ${count} ausgewählten Geräte entfernen?`,
  removeThisDevice: 'Dieses Gerät entfernen?',
  searchAgain: 'Neu suchen',
  searchComplete: 'Suche abgeschlossen!',
  searchingHint: 'Deine Lichter brauchen Strom. Bleib mit dem Handy in ihrer Nähe.',
  searchingNearComputerHint:
    'Deine Lichter brauchen Strom und müssen nahe bei dem Computer sein, auf dem Corvalo läuft.',
  // The name opens the sentence as its subject and therefore needs no article or case ending.
  searchingName: (name) => `${name} wird gesucht …`,
  searchingNearbyDevices: 'Geräte werden gesucht …',
  searchModels: 'Modell suchen',
  setUpLight: 'Richten wir dein Licht ein',
  setUpLightHint:
    'Ein paar kurze Schritte, und es leuchtet in den richtigen Farben. Behalt es im Blick.',
  timeoutExitAndTryAgain: 'Die Zeit ist um. Geh zurück und versuch es noch einmal!',
  // Both number and noun change: 1 gives 'in 1 Sekunde', 30 gives 'in 30 Sekunden', and 0 also
  // takes the plural. The digit is fixed in `one` because only 1 selects it.
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'Zu viele falsche Eingaben. Versuch es in 1 Sekunde noch einmal.',
      other: `Zu viele falsche Eingaben. Versuch es in ${seconds} Sekunden noch einmal.`,
    }),
  validationSucceeded: 'Prüfung erfolgreich',
  verificationFailed: 'Prüfung fehlgeschlagen!',
  // The sentence quotes the button to tap, so `buttonName` has to match the label on screen. The
  // order matters to the reader as well: first tap, then restart the device once within the time
  // allowed.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Dafür musst du zeigen, dass du das Gerät bei dir hast. Tipp unten auf „${buttonName}“ und starte es dann innerhalb der angegebenen Zeit einmal neu.`,
  verifying: 'Wird geprüft …',
  verifyTheDevice: 'Gerät prüfen',
  waitForDevicePasswordReset: 'Warten auf das Zurücksetzen …',
  wifiController: 'WLAN-Controller',
};
