/*
 * Dutch texts for the state of a light: its connection by Bluetooth, Wi-Fi, mesh or cloud, the
 * reasons it cannot be used and the steps to try. Problem titles are mostly functions that begin
 * with the light's name, and a hint with the same key stem explains the way out. The long
 * troubleshooting texts are single strings that number their steps after \n, so a view that folds
 * line breaks would run the steps together.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  accountHearsLater:
    'Je account weet nog niet van de lamp. De app meldt het zodra de cloud antwoordt.',
  backToHomePage: 'Terug naar Thuis',
  backward: 'Achteruit',
  blue: 'Blauw',
  // The matching hint addresses whoever runs the app's computer, because the user cannot solve
  // this at the light.
  cantJoinMesh: (name) => `${name} kan niet in je mesh-netwerk`,
  cantJoinMeshHint:
    'Wie de computer van deze app beheert, moet het geheim invullen dat de fabrikant voor nieuwe lampen uitgeeft.',
  cloudConnection: 'Cloudverbinding',
  cloudConnectionAvailable: 'Cloudverbinding is beschikbaar',
  cloudConnectionLostTips:
    'Cloudverbinding verbroken:\n1. Controleer of het netwerk werkt\n2. Zet het apparaat dichter bij de router\n3. Werk het apparaat bij naar de nieuwste versie\n4. Start het apparaat opnieuw\n5. Stel de wifi opnieuw in',
  connectedOverBluetooth: 'Verbonden via bluetooth',
  connectedOverInternet: 'Verbonden via internet',
  connectedOverMesh: 'Verbonden via het mesh-netwerk',
  connectedOverWifi: 'Verbonden via wifi',
  controllerNotBoundToAccount:
    'De controller hoort niet bij je account. Stel de wifi opnieuw in om hem via de cloud of een spraakassistent te bedienen.',
  creative: 'Creatief',
  deviceConnectedToCloud: 'Het apparaat is verbonden met de cloud',
  deviceInUse: (name) => `${name} is in gebruik`,
  // The parameter is the other phone, not the light. With the value Pixel it reads "Een andere
  // telefoon heeft het nu: Pixel."
  deviceInUseHint: (phone) =>
    `Een andere telefoon heeft het nu: ${phone}. Jij krijgt het zodra het vrij is.`,
  // Separates a light busy with an update from one that does not answer, so the user waits instead
  // of cutting its power.
  deviceIsUpdating: (name) => `${name} krijgt nieuwe firmware`,
  deviceIsUpdatingHint: 'Dit duurt een paar minuten. Zodra het klaar is, kun je het gebruiken.',
  deviceNotConnectedToNetworkYet: 'Het apparaat zit nog niet in een netwerk',
  deviceNotGenuine: (name) => `${name} kon niet bewijzen dat het echt is`,
  deviceNotGenuineHint: 'Zet het uit en weer aan en probeer het opnieuw.',
  // The light does answer here but turns the connection down; deviceUnreachable is for one that
  // gives no answer.
  deviceRefuses: (name) => `${name} weigert te verbinden`,
  // The count stands after a colon, so the wording holds for 0, 1 and more without the plural
  // helper.
  devicesDisconnected: (count) => `Niet verbonden: ${count}`,
  deviceUnreachable: (name) => `${name} antwoordt niet`,
  deviceUnreachableHint:
    'Controleer of het stroom heeft en dichtbij genoeg is en probeer het opnieuw.',
  doYouWantToDisconnect: 'Wil je de verbinding verbreken?',
  editColor: 'Kleur bewerken',
  failedToConnectToWifiTips:
    'Verbinden met wifi mislukt:\n1. Zet het apparaat dichter bij de router\n2. Controleer of de router nog apparaten toelaat\n3. Controleer of de router het apparaat blokkeert\n4. Controleer of het apparaat genoeg stroom heeft\n5. Werk het apparaat bij naar de nieuwste versie\n6. Start het apparaat opnieuw\n7. Stel de wifi opnieuw in',
  favorites: 'Favorieten',
  fewerPixels: 'Minder pixels',
  green: 'Groen',
  // Takes two ready texts and adds only the colon and space between them; neither is translated
  // here, so both must arrive in Dutch.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matrix',
  morePixels: 'Meer pixels',
  motor: 'Motor',
  newVersion: 'Nieuwe versie',
  notSignedInCloudControlUnavailable:
    'Je bent niet ingelogd. Bediening via de cloud en spraakassistenten werkt niet.',
  playlist: 'Afspeellijst',
  powerOffRebootAndRetry: 'Zet het apparaat uit en weer aan en probeer het opnieuw.',
  red: 'Rood',
  remoteIsAway: 'Druk op een knop van de afstandsbediening, zodat die luistert.',
  // Says who removed the light only in its hint, which names another phone on the same account as
  // the cause.
  removedElsewhere: (name) => `${name} is verwijderd`,
  removedElsewhereHint: 'Een andere telefoon heeft dit uit je account gehaald.',
  successfullyConnectedToWifi: (ssid) => `Verbonden met wifi: ${ssid}`,
  tutorial: 'Uitleg',
  updateBrokenOff: 'De update is onderbroken',
  white: 'Wit',
  wifiConnected: 'Wifi verbonden',
  wifiNotConnected: 'Wifi niet verbonden',
};
