/*
 * Supplies the Polish wording for finding a light, proving it is at hand, setting it up and
 * removing it again. Texts about a number go through the plural helper, which chooses one of four
 * sentences; texts about a device place its name directly into the sentence. The helper is the one
 * value the entries share, and it has to be defined before them, though it is first called when a
 * text is asked for.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Polish nouns change with the number, so each set of forms below names one, few, many and other.
 */
const plural = pluralRules('pl');

export const adding: Partial<typeof english> = {
  addingDevice: 'Dodawanie urządzenia…',
  // Names are inserted without Polish case endings, here and in the other texts that take one.
  addLight: (name) => `Dodaj ${name}`,
  allGroupDevicesOffline: 'Wszystkie urządzenia w grupie są offline',
  btController: 'Sterownik BT',
  channelsOfPixelHint:
    'Jeśli przez taśmę biegną kolory, choć powinna pokazywać jeden, wybierz drugą liczbę.',
  colorOrderHint:
    'Światło pokazuje jeden kolor po drugim. Wskaż, który widzisz, a wszystkie będą się zgadzać.',
  configurationComplete: 'Konfiguracja zakończona',
  configurationFailed: 'Konfiguracja nie powiodła się!',
  configureTheDevice: 'Skonfiguruj urządzenie',
  configuring: 'Konfigurowanie…',
  // The colon keeps the name in its basic form; a flowing sentence would call for a case ending
  // that a device name cannot be given here.
  connectingToDevice: (deviceName) => `Łączenie: ${deviceName}…`,
  connectionFailed: 'Połączenie nie powiodło się!',
  connectTheDevice: 'Połącz urządzenie',
  deviceAddedSuccessfully: 'Urządzenie dodane. Wypróbuj je od razu!',
  deviceAlreadyRestarted: 'Urządzenie już uruchomiono ponownie',
  deviceCategory: 'Rodzaj urządzenia',
  deviceConnected: 'Urządzenie połączone',
  deviceModelNotSupportedYet: 'Ten model nie jest jeszcze obsługiwany!',
  deviceNameNotFound: (name) => `Nie znaleziono urządzenia ${name}`,
  deviceNotFoundEnsureRestarted: 'Nie znaleziono urządzenia. Sprawdź, czy uruchomiło się ponownie!',
  devicePasswordHint: 'Wpisz hasło urządzenia, aby nim sterować.',
  ledKit: 'Zestaw LED',
  lightAdded: (name) => `Dodano: ${name}`,
  lightTypeHint:
    'Spójrz na litery na taśmie. D lub DIN: ma piksele, każdy we własnym kolorze. R, G, B lub W: świeci jako całość.',
  manually: 'Ręcznie',
  modelNameHint: 'Nazwa jest na etykiecie sterownika.',
  newDevicePasswordHint: 'Kto chce sterować tym światłem, musi wpisać te cztery cyfry.',
  noDevicesNearComputerHint:
    'Włącz sterownik blisko komputera, na którym działa Corvalo, i wyszukaj ponownie.',
  noNearbyDevicesFound: 'Nie znaleziono urządzeń w pobliżu',
  noNearbyDevicesHint: 'Włącz sterownik, trzymaj telefon blisko niego i wyszukaj ponownie.',
  passwordNeedsBluetooth: 'Jego hasło można zmienić tylko przez Bluetooth.',
  passwordResetTimedOut: 'Resetowanie hasła trwało zbyt długo. Spróbuj ponownie!',
  pressAndHoldPowerButtonToResetPassword:
    'Aby zresetować hasło, przytrzymaj przycisk zasilania przez 3 sekundy, aż wskaźnik przestanie migać i będzie świecić stale.',
  // The singular leaves the number out and asks about 'the selected device'. By the usual Polish
  // categories 3 takes few, 'Usunąć 3 wybrane urządzenia?', while 5 and 12 take many, 'Usunąć 5
  // wybranych urządzeń?'. Whole numbers do not reach other, which is for fractions and repeats the
  // wording of many.
  removeSelectedDevices: (count) =>
    plural(count, {
      one: 'Usunąć wybrane urządzenie?',
      few: `Usunąć ${count} wybrane urządzenia?`,
      many: `Usunąć ${count} wybranych urządzeń?`,
      other: `Usunąć ${count} wybranych urządzeń?`,
    }),
  removeThisDevice: 'Usunąć to urządzenie?',
  searchAgain: 'Szukaj ponownie',
  searchComplete: 'Wyszukiwanie zakończone!',
  searchingHint: 'Światła muszą mieć zasilanie. Trzymaj telefon blisko nich.',
  searchingNearComputerHint:
    'Światła muszą mieć zasilanie i być blisko komputera, na którym działa Corvalo.',
  searchingName: (name) => `Wyszukiwanie: ${name}…`,
  searchingNearbyDevices: 'Wyszukiwanie urządzeń…',
  searchModels: 'Szukaj modelu',
  setUpLight: 'Skonfigurujmy twoje światło',
  setUpLightHint: 'Kilka krótkich kroków i zaświeci właściwymi kolorami. Miej je w zasięgu wzroku.',
  timeoutExitAndTryAgain: 'Czas minął. Wyjdź i spróbuj ponownie!',
  // The noun follows the number: 1 sekundę, 3 sekundy, 30 sekund, and 32 goes back to sekundy. The
  // value is printed as given, so any rounding of a running countdown has to happen before the
  // call.
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'Zbyt wiele błędnych prób. Spróbuj ponownie za 1 sekundę.',
      few: `Zbyt wiele błędnych prób. Spróbuj ponownie za ${seconds} sekundy.`,
      many: `Zbyt wiele błędnych prób. Spróbuj ponownie za ${seconds} sekund.`,
      other: `Zbyt wiele błędnych prób. Spróbuj ponownie za ${seconds} sekund.`,
    }),
  validationSucceeded: 'Weryfikacja udana',
  verificationFailed: 'Weryfikacja nie powiodła się!',
  // The label of the button is passed in rather than written here, so the instruction can quote
  // exactly what the user sees on the screen. A label in another language would send them looking
  // for a button that is not there.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Trzeba potwierdzić, że masz urządzenie przy sobie. Dotknij „${buttonName}” poniżej i w podanym czasie uruchom je raz ponownie.`,
  verifying: 'Weryfikowanie…',
  verifyTheDevice: 'Zweryfikuj urządzenie',
  waitForDevicePasswordReset: 'Resetowanie hasła urządzenia…',
  wifiController: 'Sterownik Wi-Fi',
};
