/*
 * Supplies the Polish wording for a light's connection and for why it cannot be reached: in use on
 * another phone, updating, refusing, silent or removed elsewhere. Other entries label colours,
 * pixels and the ways to connect. The two long lists of advice carry their numbering and line
 * breaks inside the string, so a display that folds white space would run the steps together. Each
 * function only fills in its values and changes nothing.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  accountHearsLater:
    'Twoje konto nie wie jeszcze o tym świetle. Aplikacja zgłosi je, gdy tylko chmura odpowie.',
  backToHomePage: 'Na stronę główną',
  backward: 'Do tyłu',
  blue: 'Niebieski',
  // The name is the subject of the sentence and stays in its basic form, as in the other entries
  // that begin with it.
  cantJoinMesh: (name) => `${name} nie może dołączyć do twojej sieci mesh`,
  cantJoinMeshHint:
    'Osoba, która prowadzi komputer tej aplikacji, musi wpisać sekret wydawany przez producenta dla nowych świateł.',
  cloudConnection: 'Połączenie z chmurą',
  cloudConnectionAvailable: 'Połączenie z chmurą jest dostępne',
  cloudConnectionLostTips:
    'Utracono połączenie z chmurą:\n1. Sprawdź, czy sieć działa\n2. Ustaw urządzenie bliżej routera\n3. Zaktualizuj urządzenie do najnowszej wersji\n4. Uruchom urządzenie ponownie\n5. Skonfiguruj ponownie jego sieć',
  connectedOverBluetooth: 'Połączono przez Bluetooth',
  connectedOverInternet: 'Połączono przez internet',
  connectedOverMesh: 'Połączono przez sieć mesh',
  connectedOverWifi: 'Połączono przez Wi-Fi',
  controllerNotBoundToAccount:
    'Ten sterownik nie jest przypisany do twojego konta. Aby sterować nim przez chmurę lub asystenta głosowego, skonfiguruj ponownie jego sieć.',
  creative: 'Studio',
  deviceConnectedToCloud: 'Urządzenie jest połączone z chmurą',
  deviceInUse: (name) => `${name} jest w użyciu`,
  // The phone's name stands after a colon, while the hint itself belongs under the title from
  // deviceInUse.
  deviceInUseHint: (phone) =>
    `Teraz używa go inny telefon: ${phone}. Połączysz się, gdy tylko będzie wolne.`,
  // Tells a light that is busy with its own update apart from one that does not answer, so the
  // user waits instead of cutting its power.
  deviceIsUpdating: (name) => `${name} otrzymuje nowe oprogramowanie`,
  deviceIsUpdatingHint: 'Potrwa to kilka minut. Zaraz potem urządzenie będzie gotowe.',
  deviceNotConnectedToNetworkYet: 'Urządzenie nie jest jeszcze w żadnej sieci',
  // Says that the check could not confirm the light as genuine, not that it is a fake. The hint
  // beside it suggests switching it off and on, so a translation should keep that doubt.
  deviceNotGenuine: (name) => `Nie udało się potwierdzić, że ${name} to oryginał`,
  deviceNotGenuineHint: 'Wyłącz je i włącz, a potem spróbuj ponownie.',
  deviceRefuses: (name) => `${name} odrzuca połączenie`,
  // A number after the colon avoids plural forms: 'Bez połączenia: 1' and 'Bez połączenia: 5' are
  // both correct.
  devicesDisconnected: (count) => `Bez połączenia: ${count}`,
  deviceUnreachable: (name) => `${name} nie odpowiada`,
  deviceUnreachableHint:
    'Sprawdź, czy urządzenie ma zasilanie i jest dość blisko, a potem spróbuj ponownie.',
  doYouWantToDisconnect: 'Czy chcesz się rozłączyć?',
  editColor: 'Edytuj kolor',
  failedToConnectToWifiTips:
    'Nie udało się połączyć z Wi-Fi:\n1. Ustaw urządzenie bliżej routera\n2. Sprawdź, czy router przyjmuje jeszcze nowe urządzenia\n3. Sprawdź, czy router nie blokuje urządzenia\n4. Sprawdź, czy urządzenie ma dość mocy\n5. Zaktualizuj urządzenie do najnowszej wersji\n6. Uruchom urządzenie ponownie\n7. Skonfiguruj ponownie jego sieć',
  favorites: 'Ulubione',
  fewerPixels: 'Mniej pikseli',
  green: 'Zielony',
  // Takes two separate arguments, unlike the entries that take one object, so their order matters:
  // 'Piksele' and 60 give 'Piksele: 60'.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matryca',
  morePixels: 'Więcej pikseli',
  motor: 'Silnik',
  newVersion: 'Nowa wersja',
  notSignedInCloudControlUnavailable:
    'Bez logowania sterowanie przez chmurę i asystenta głosowego jest niedostępne.',
  playlist: 'Playlista',
  powerOffRebootAndRetry: 'Wyłącz urządzenie, włącz je i spróbuj ponownie.',
  red: 'Czerwony',
  remoteIsAway: 'Naciśnij dowolny przycisk pilota, aby zaczął słuchać.',
  // The impersonal 'usunięto' fits a name of any gender, and the hint adds that another phone did
  // it.
  removedElsewhere: (name) => `${name}: usunięto`,
  removedElsewhereHint: 'Inny telefon usunął to urządzenie z twojego konta.',
  successfullyConnectedToWifi: (ssid) => `Połączono z Wi-Fi: ${ssid}`,
  tutorial: 'Samouczek',
  updateBrokenOff: 'Aktualizacja została przerwana',
  white: 'Biały',
  wifiConnected: 'Wi-Fi połączone',
  wifiNotConnected: 'Wi-Fi niepołączone',
};
