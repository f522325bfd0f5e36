/*
 * Holds the German texts for a light's own page: how it is connected, why it can't be reached, and
 * the labels of its colours and effects. Many problems come as a pair, a title that names the
 * light and a fixed hint that says what to do, and the two are worded to be read together. The
 * long tips are numbered lists whose steps are parted by newline characters, so they need a
 * display that keeps line breaks. Nothing here keeps state or calls another module.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  accountHearsLater:
    'Dein Konto weiß noch nichts von dem Licht. Die App meldet es, sobald die Cloud antwortet.',
  backToHomePage: 'Zur Startseite',
  backward: 'Rückwärts',
  blue: 'Blau',
  // The name is the subject of the sentence, so it must not be empty; the hint that follows says
  // who can help.
  cantJoinMesh: (name) => `${name} kann deinem Mesh-Netz nicht beitreten`,
  cantJoinMeshHint:
    'Wer den Rechner dieser App betreut, muss das Geheimnis eintragen, das der Hersteller für neue Lichter ausgibt.',
  cloudConnection: 'Cloud-Verbindung',
  cloudConnectionAvailable: 'Cloud-Verbindung steht',
  cloudConnectionLostTips:
    'Cloud-Verbindung verloren:\n1. Prüfe, ob das Netzwerk funktioniert\n2. Stell das Gerät näher an den Router\n3. Aktualisiere das Gerät auf die neueste Version\n4. Starte das Gerät neu\n5. Richte sein WLAN neu ein',
  connectedOverBluetooth: 'Über Bluetooth verbunden',
  connectedOverInternet: 'Über das Internet verbunden',
  connectedOverMesh: 'Über das Mesh-Netz verbunden',
  connectedOverWifi: 'Über WLAN verbunden',
  controllerNotBoundToAccount:
    'Der Controller gehört nicht zu deinem Konto. Richte sein WLAN neu ein, um ihn über die Cloud oder einen Sprachassistenten zu steuern.',
  creative: 'Kreativ',
  deviceConnectedToCloud: 'Das Gerät ist mit der Cloud verbunden',
  deviceInUse: (name) => `${name} ist in Gebrauch`,
  // Takes the phone that holds the light, not the light itself, whose name already stands in
  // deviceInUse.
  deviceInUseHint: (phone) =>
    `Gerade hat es ein anderes Handy: ${phone}. Sobald es frei ist, bekommst du es.`,
  deviceIsUpdating: (name) => `${name} bekommt neue Firmware`,
  deviceIsUpdatingHint: 'Das dauert ein paar Minuten. Danach kannst du es gleich benutzen.',
  deviceNotConnectedToNetworkYet: 'Das Gerät ist noch in keinem Netzwerk',
  // Says that the light failed to prove it is genuine. It differs from deviceRefuses, where the
  // light turns the connection down, and from deviceUnreachable, where it doesn't answer.
  deviceNotGenuine: (name) => `${name} konnte sich nicht als Original ausweisen`,
  deviceNotGenuineHint: 'Schalte es aus und wieder ein und versuch es dann noch einmal.',
  deviceRefuses: (name) => `${name} lehnt die Verbindung ab`,
  // The number follows a colon, so 1 and 5 need no separate forms and no plural rules are loaded
  // here.
  devicesDisconnected: (count) => `Nicht verbunden: ${count}`,
  deviceUnreachable: (name) => `${name} antwortet nicht`,
  deviceUnreachableHint:
    'Prüfe, ob es Strom hat und nah genug ist, und versuch es dann noch einmal.',
  doYouWantToDisconnect: 'Verbindung trennen?',
  editColor: 'Farbe bearbeiten',
  failedToConnectToWifiTips:
    'Keine Verbindung zum WLAN:\n1. Stell das Gerät näher an den Router\n2. Prüfe, ob der Router noch Geräte annimmt\n3. Prüfe, ob der Router das Gerät blockiert\n4. Prüfe, ob das Gerät genug Strom hat\n5. Aktualisiere das Gerät auf die neueste Version\n6. Starte das Gerät neu\n7. Richte sein WLAN neu ein',
  favorites: 'Favoriten',
  fewerPixels: 'Weniger Pixel',
  green: 'Grün',
  // Takes two separate arguments, unlike lampDoes in the car texts, which takes one object. Order
  // matters: "Motor" and "Aus" give "Motor: Aus", and swapped arguments would compile unnoticed if
  // both are strings.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matrix',
  morePixels: 'Mehr Pixel',
  motor: 'Motor',
  newVersion: 'Neue Version',
  notSignedInCloudControlUnavailable:
    'Du bist nicht angemeldet. Steuern über Cloud und Sprachassistent geht nicht.',
  playlist: 'Playlist',
  powerOffRebootAndRetry: 'Schalte das Gerät aus und wieder ein und versuch es noch einmal.',
  red: 'Rot',
  remoteIsAway: 'Drück eine beliebige Taste der Fernbedienung, damit sie zuhört.',
  removedElsewhere: (name) => `${name} wurde entfernt`,
  removedElsewhereHint: 'Ein anderes Handy hat es aus deinem Konto genommen.',
  // The network name is inserted unchanged, so the user can compare it with the one in the phone's
  // Wi-Fi list.
  successfullyConnectedToWifi: (ssid) => `Mit dem WLAN verbunden: ${ssid}`,
  tutorial: 'Anleitung',
  updateBrokenOff: 'Das Update wurde unterbrochen',
  white: 'Weiß',
  wifiConnected: 'WLAN verbunden',
  wifiNotConnected: 'WLAN nicht verbunden',
};
