/*
 * Supplies the Polish wording that guides the user outside any single task: the introduction, a
 * lost connection to the app's host, a second window taking over, damaged storage, empty lists and
 * bluetooth that is switched off. Many entries come as a pair, a short title and a hint that says
 * what to do next, and the two should be changed together. The few functions fill in a name, a
 * list or a position.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Światło na dotyk palca',
  introTouchText: 'Wybierz kolor, a pokój podąży za twoim palcem.',
  introMusicTitle: 'Efekty, które grają z tobą',
  introMusicText: 'Fale, iskry i ogień w rytmie twojej muzyki.',
  introHomeTitle: 'Cały dom w jednym miejscu',
  introHomeText: 'Taśmy, panele i lampy: połącz takie same w grupę i zmieniaj razem.',

  hostLost: 'Aplikacja straciła połączenie',
  hostLostHint: 'Połączy się ponownie sama. Twoje światła świecą dalej tak samo.',
  otherWindowTookOver: 'Corvalo otwarto w innym oknie',
  otherWindowTookOverHint: 'Na każdym telefonie światłami steruje tylko jedno okno naraz.',
  useHere: 'Użyj tutaj',
  tooManyPhones: 'Corvalo działa na zbyt wielu telefonach',
  tooManyPhonesHint: 'Zamknij aplikację na jednym z nich, a tutaj otworzy się sama.',
  startFailed: 'Corvalo nie może się jeszcze uruchomić',
  startFailedHint: 'Sprawdź, czy program działa na komputerze, i spróbuj ponownie.',
  storedDataDamaged: 'Część zapisanych danych była uszkodzona i przepadła. Reszta jest na miejscu.',
  settingNotKept:
    'Czegoś nie udało się zapisać i może przepaść. Czy na komputerze jest jeszcze miejsce?',
  // The list ends in a full stop supplied here, so parts should come without one and already be
  // readable text.
  startedIncomplete: (parts) => `Nie udało się uruchomić: ${parts}. Reszta aplikacji działa.`,
  pageCannotBeOpened: 'Nie można otworzyć tej strony',
  computerWithoutNetworkHint: 'Najpierw połącz z siecią komputer, na którym działa Corvalo.',
  noNetworkHint: 'Połącz telefon z tą samą siecią Wi-Fi co światła.',
  nothingHereYet: 'Jeszcze nic tu nie ma',
  nothingFound: 'Nic nie znaleziono',
  didNotWork: 'Nie udało się. Spróbuj ponownie.',
  moveByKeyHint: 'Aby przenieść, przytrzymaj Shift i naciśnij strzałkę',
  // Prints both numbers as given: position 2 with count 5 reads 'Przeniesiono na miejsce 2 z 5'.
  // The position therefore has to count from one, or the first place would be announced as 0.
  movedTo: (place) => `Przeniesiono na miejsce ${place.position} z ${place.count}`,
  couldNotLoad: 'Nie udało się tego wczytać',
  opensInBrowserOnly: 'Ta strona otwiera się tylko w przeglądarce',
  openInBrowser: 'Otwórz w przeglądarce',

  // For a light that was just added, so it opens by confirming that; lightWithoutPage says the
  // same of one that was there before.
  newLightWithoutPage: (name) =>
    `Dodano: ${name}. To urządzenie nie ma jeszcze własnej strony, ale możesz je tu włączać i wyłączać.`,
  lightWithoutPage: (name) =>
    `${name} nie ma jeszcze własnej strony, ale możesz tu włączać i wyłączać to urządzenie.`,
  noDevicesHint: 'Włącz sterownik i dodaj go tutaj.',
  bluetoothOff: 'Bluetooth jest wyłączony',
  bluetoothOffHint: 'Bez niego nie można znaleźć niektórych świateł.',
  allowAccess: 'Zezwól na dostęp',
  allowBluetoothOfComputer:
    'Zezwól aplikacji Corvalo na użycie Bluetooth w ustawieniach komputera, na którym działa.',
  bluetoothOfComputerStaysOff:
    'Nie udało się włączyć Bluetooth. Spróbuj w ustawieniach komputera, na którym działa Corvalo.',
  bluetoothStaysOff: 'Nie udało się włączyć Bluetooth. Spróbuj w ustawieniach telefonu.',
  // The names follow a colon in their basic form, which lets the same sentence serve one light or
  // several.
  changeNotReceived: (names) => `Ostatnia zmiana nie dotarła do: ${names}`,
};
