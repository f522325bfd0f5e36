/*
 * Gives the Polish wording for joining a device to Wi-Fi, either over Bluetooth or through the
 * hotspot the device opens itself. Most entries are fixed strings, while the two hotspot
 * instructions are functions that put the network prefix and password into the sentence when
 * called. The English table is imported for its type alone, so the import vanishes at compile time
 * and loads no English text.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * Partial lets a key be absent, but a key unknown to the English table is a compile error. The
 * parameters of the functions get their types from the English entries too.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Przytrzymaj przycisk „AP/STA” urządzenia dłużej niż 5 sekund, aż zacznie migać zielony wskaźnik. Urządzenie jest wtedy gotowe do konfiguracji przez Bluetooth.',
  apStaShortPressApMode:
    'Krótko naciśnij przycisk „AP/STA” urządzenia. Gdy świeci niebieski wskaźnik, urządzenie jest gotowe do konfiguracji przez swój hotspot.',
  chooseWifi: 'Wybierz sieć Wi-Fi',
  configureToCurrentNetwork: 'Połącz z obecną siecią:',
  // The "_xxx" is literal text: for the prefix "AB" the user reads „AB_xxx”, and has to find the
  // network whose name begins that way. This one is for the computer that runs the app.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Przez Bluetooth jest łatwiej. W przeciwnym razie połącz komputer, na którym działa Corvalo, z siecią Wi-Fi „${ssidPrefix}_xxx” (hasło: ${password}). Dalej pójdzie tu samo.`,
  connected: 'Połączono',
  // Same two fields as above, but it sends the phone to the hotspot and then back to the app.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Połącz Wi-Fi telefonu z hotspotem urządzenia „${ssidPrefix}_xxx” (hasło: ${password}) i wróć do „Corvalo”.`,
  connectToDeviceHotspot: 'Połącz się z hotspotem',
  connectToHotspotFirst: 'Najpierw połącz się z hotspotem urządzenia.',
  deviceNetworkStatus: 'Stan sieci urządzenia',
  deviceOnlySupports24GhzWifi: 'To urządzenie obsługuje tylko Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Wpisz hasło Wi-Fi',
  exitWifiConfigurationConfirm:
    'Bez Wi-Fi nie użyjesz funkcji online. Na pewno wyjść z konfiguracji?',
  hotspotWithoutCable:
    'Jeśli ten komputer nie ma kabla sieciowego, na ten krok otwórz Corvalo na samym komputerze.',
  later: 'Później',
  notConnected: 'Niepołączone',
  notSignedInLocalControlOnly:
    'Bez logowania po konfiguracji urządzeniem można sterować tylko w sieci lokalnej, a nie przez chmurę czy asystenta głosowego.',
  reconfigure: 'Skonfiguruj ponownie',
  setWifi: 'Ustaw Wi-Fi',
  setUpOverBluetooth: 'Konfiguruj przez Bluetooth',
  setUpOverHotspot: 'Konfiguruj przez hotspot',
  useBluetooth: 'Użyj Bluetooth',
  useHotspot: 'Hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Konfiguracja Wi-Fi',
  wifiConnectionFailed: 'Połączenie z Wi-Fi nie powiodło się',
  wifiNotJoinedHint: 'Sprawdź hasło i czy router jest blisko, a potem spróbuj ponownie.',
  wifiNetwork: 'Sieć Wi-Fi',
};
