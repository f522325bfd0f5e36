import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Przytrzymaj przycisk „AP/STA” urządzenia dłużej niż 5 sekund, aż zacznie migać zielony wskaźnik. Urządzenie jest wtedy gotowe do konfiguracji przez Bluetooth.',
  apStaShortPressApMode:
    'Krótko naciśnij przycisk „AP/STA” urządzenia. Gdy świeci niebieski wskaźnik, urządzenie jest gotowe do konfiguracji przez swój hotspot.',
  chooseWifi: 'Wybierz sieć Wi-Fi',
  cloudConnection: 'Połączenie z chmurą',
  cloudConnectionAvailable: 'Połączenie z chmurą jest dostępne',
  cloudConnectionLostTips:
    'Utracono połączenie z chmurą:\n1. Sprawdź, czy sieć działa\n2. Ustaw urządzenie bliżej routera\n3. Zaktualizuj urządzenie do najnowszej wersji\n4. Uruchom urządzenie ponownie\n5. Skonfiguruj ponownie jego sieć',
  configureToCurrentNetwork: 'Połącz z obecną siecią:',
  connected: 'Połączono',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Połącz Wi-Fi telefonu z hotspotem urządzenia „${ssidPrefix}_xxx” (hasło: ${password}) i wróć do „Corvalo”.`,
  connectToDeviceHotspot: 'Połącz się z hotspotem',
  connectToHotspotFirst: 'Najpierw połącz się z hotspotem urządzenia.',
  controllerNotBoundToAccount:
    'Ten sterownik nie jest przypisany do twojego konta. Aby sterować nim przez chmurę lub asystenta głosowego, skonfiguruj ponownie jego sieć.',
  deviceConnectedToCloud: 'Urządzenie jest połączone z chmurą',
  deviceNetworkStatus: 'Stan sieci urządzenia',
  deviceNotConnectedToNetworkYet: 'Urządzenie nie jest jeszcze w żadnej sieci',
  deviceOnlySupports24GhzWifi: 'To urządzenie obsługuje tylko Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Wpisz hasło Wi-Fi',
  exitWifiConfigurationConfirm:
    'Bez Wi-Fi nie użyjesz funkcji online. Na pewno wyjść z konfiguracji?',
  failedToConnectToWifiTips:
    'Nie udało się połączyć z Wi-Fi:\n1. Ustaw urządzenie bliżej routera\n2. Sprawdź, czy router przyjmuje jeszcze nowe urządzenia\n3. Sprawdź, czy router nie blokuje urządzenia\n4. Sprawdź, czy urządzenie ma dość mocy\n5. Zaktualizuj urządzenie do najnowszej wersji\n6. Uruchom urządzenie ponownie\n7. Skonfiguruj ponownie jego sieć',
  later: 'Później',
  notConnected: 'Niepołączone',
  notSignedInCloudControlUnavailable:
    'Bez logowania sterowanie przez chmurę i asystenta głosowego jest niedostępne.',
  notSignedInLocalControlOnly:
    'Bez logowania po konfiguracji urządzeniem można sterować tylko w sieci lokalnej, a nie przez chmurę czy asystenta głosowego.',
  reconfigure: 'Skonfiguruj ponownie',
  setWifi: 'Ustaw Wi-Fi',
  setUpOverBluetooth: 'Konfiguruj przez Bluetooth',
  setUpOverHotspot: 'Konfiguruj przez hotspot',
  successfullyConnectedToWifi: (ssid) => `Połączono z Wi-Fi: ${ssid}`,
  useBluetooth: 'Użyj Bluetooth',
  useHotspot: 'Hotspot',
  wifiConfiguration: 'Konfiguracja Wi-Fi',
  wifiConnected: 'Wi-Fi połączone',
  wifiConnectionFailed: 'Połączenie z Wi-Fi nie powiodło się',
  wifiNotConnected: 'Wi-Fi niepołączone',
  wifiNotJoinedHint: 'Sprawdź hasło i czy router jest blisko, a potem spróbuj ponownie.',
  wifiNetwork: 'Sieć Wi-Fi',
};
