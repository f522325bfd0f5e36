import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Držte tlačidlo „AP/STA“ na zariadení dlhšie ako 5 sekúnd, kým nezačne blikať zelená kontrolka. Potom je zariadenie pripravené na nastavenie cez Bluetooth.',
  apStaShortPressApMode:
    'Krátko stlačte tlačidlo „AP/STA“ na zariadení. Keď svieti modrá kontrolka, zariadenie je pripravené na nastavenie cez svoj hotspot.',
  chooseWifi: 'Ku ktorej Wi‑Fi sa má pripojiť?',
  cloudConnection: 'Pripojenie ku cloudu',
  cloudConnectionAvailable: 'Pripojenie ku cloudu je dostupné',
  cloudConnectionLostTips:
    'Spojenie s cloudom sa stratilo:\n1. Skontrolujte, či funguje sieť\n2. Dajte zariadenie bližšie k routeru\n3. Aktualizujte zariadenie na najnovšiu verziu\n4. Reštartujte zariadenie\n5. Nastavte znova jeho sieť',
  configureToCurrentNetwork: 'Pripojiť k aktuálnej sieti:',
  connected: 'Pripojené',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Pripojte Wi-Fi telefónu k hotspotu zariadenia „${ssidPrefix}_xxx“ (heslo: ${password}) a vráťte sa do „Corvalo“.`,
  connectToDeviceHotspot: 'Pripojiť k hotspotu',
  connectToHotspotFirst: 'Najprv sa pripojte k hotspotu zariadenia.',
  controllerNotBoundToAccount:
    'Kontrolér nie je priradený k vášmu účtu. Ak ho chcete ovládať cez cloud alebo hlasového asistenta, nastavte znova jeho sieť.',
  deviceConnectedToCloud: 'Zariadenie je pripojené ku cloudu',
  deviceNetworkStatus: 'Stav siete zariadenia',
  deviceNotConnectedToNetworkYet: 'Zariadenie zatiaľ nie je v žiadnej sieti',
  deviceOnlySupports24GhzWifi: 'Toto zariadenie podporuje len Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Zadajte heslo k Wi-Fi',
  exitWifiConfigurationConfirm:
    'Bez Wi-Fi nebudete môcť používať online funkcie. Naozaj ukončiť nastavenie?',
  failedToConnectToWifiTips:
    'Pripojenie k Wi-Fi zlyhalo:\n1. Dajte zariadenie bližšie k routeru\n2. Skontrolujte, či router prijíma ďalšie zariadenia\n3. Skontrolujte, či router zariadenie neblokuje\n4. Skontrolujte, či má zariadenie dosť energie\n5. Aktualizujte zariadenie na najnovšiu verziu\n6. Reštartujte zariadenie\n7. Nastavte znova jeho sieť',
  later: 'Neskôr',
  notConnected: 'Nepripojené',
  notSignedInCloudControlUnavailable:
    'Nie ste prihlásení. Ovládanie cez cloud a hlasového asistenta nie je dostupné.',
  notSignedInLocalControlOnly:
    'Nie ste prihlásení. Po nastavení sa zariadenie bude dať ovládať len v miestnej sieti, nie cez cloud ani hlasového asistenta.',
  reconfigure: 'Nastaviť znova',
  setWifi: 'Nastaviť Wi-Fi',
  setUpOverBluetooth: 'Nastaviť cez Bluetooth',
  setUpOverHotspot: 'Nastaviť cez hotspot',
  successfullyConnectedToWifi: (ssid) => `Pripojené k Wi-Fi: ${ssid}`,
  useBluetooth: 'Použiť Bluetooth',
  useHotspot: 'Hotspot',
  wifiConfiguration: 'Nastavenie Wi-Fi',
  wifiConnected: 'Wi-Fi pripojená',
  wifiConnectionFailed: 'Pripojenie k Wi-Fi zlyhalo',
  wifiNotConnected: 'Wi-Fi nepripojená',
  wifiNotJoinedHint: 'Skontrolujte heslo a či je router blízko, a skúste to znova.',
  wifiNetwork: 'Sieť Wi-Fi',
};
