import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Držte tlačítko „AP/STA“ na zařízení déle než 5 sekund, dokud nezačne blikat zelená kontrolka. Pak je zařízení připravené k nastavení přes Bluetooth.',
  apStaShortPressApMode:
    'Krátce stiskněte tlačítko „AP/STA“ na zařízení. Když svítí modrá kontrolka, je zařízení připravené k nastavení přes svůj hotspot.',
  chooseWifi: 'Ke které Wi‑Fi se má připojit?',
  cloudConnection: 'Připojení ke cloudu',
  cloudConnectionAvailable: 'Připojení ke cloudu je dostupné',
  cloudConnectionLostTips:
    'Spojení s cloudem se ztratilo:\n1. Zkontrolujte, jestli funguje síť\n2. Dejte zařízení blíž k routeru\n3. Aktualizujte zařízení na nejnovější verzi\n4. Restartujte zařízení\n5. Nastavte znovu jeho síť',
  configureToCurrentNetwork: 'Připojit k aktuální síti:',
  connected: 'Připojeno',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Připojte Wi-Fi telefonu k hotspotu zařízení „${ssidPrefix}_xxx“ (heslo: ${password}) a vraťte se do „Corvalo“.`,
  connectToDeviceHotspot: 'Připojit k hotspotu',
  connectToHotspotFirst: 'Nejdřív se připojte k hotspotu zařízení.',
  controllerNotBoundToAccount:
    'Kontrolér není přiřazený k vašemu účtu. Pokud ho chcete ovládat přes cloud nebo hlasového asistenta, nastavte znovu jeho síť.',
  deviceConnectedToCloud: 'Zařízení je připojené ke cloudu',
  deviceNetworkStatus: 'Stav sítě zařízení',
  deviceNotConnectedToNetworkYet: 'Zařízení zatím není v žádné síti',
  deviceOnlySupports24GhzWifi: 'Toto zařízení podporuje jen Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Zadejte heslo k Wi-Fi',
  exitWifiConfigurationConfirm:
    'Bez Wi-Fi nebudete moct používat online funkce. Opravdu ukončit nastavení?',
  failedToConnectToWifiTips:
    'Připojení k Wi-Fi se nezdařilo:\n1. Dejte zařízení blíž k routeru\n2. Zkontrolujte, jestli router přijímá další zařízení\n3. Zkontrolujte, jestli router zařízení neblokuje\n4. Zkontrolujte, jestli má zařízení dost energie\n5. Aktualizujte zařízení na nejnovější verzi\n6. Restartujte zařízení\n7. Nastavte znovu jeho síť',
  later: 'Později',
  notConnected: 'Nepřipojeno',
  notSignedInCloudControlUnavailable:
    'Nejste přihlášeni. Ovládání přes cloud a hlasového asistenta není dostupné.',
  notSignedInLocalControlOnly:
    'Nejste přihlášeni. Po nastavení půjde zařízení ovládat jen v místní síti, ne přes cloud ani hlasového asistenta.',
  reconfigure: 'Nastavit znovu',
  setWifi: 'Nastavit Wi-Fi',
  setUpOverBluetooth: 'Nastavit přes Bluetooth',
  setUpOverHotspot: 'Nastavit přes hotspot',
  successfullyConnectedToWifi: (ssid) => `Připojeno k Wi-Fi: ${ssid}`,
  useBluetooth: 'Použít Bluetooth',
  useHotspot: 'Hotspot',
  wifiConfiguration: 'Nastavení Wi-Fi',
  wifiConnected: 'Wi-Fi připojena',
  wifiConnectionFailed: 'Připojení k Wi-Fi se nezdařilo',
  wifiNotConnected: 'Wi-Fi nepřipojena',
  wifiNotJoinedHint: 'Zkontrolujte heslo a jestli je router blízko, a zkuste to znovu.',
  wifiNetwork: 'Síť Wi-Fi',
};
