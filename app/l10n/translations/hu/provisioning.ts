import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Tartsd nyomva az eszköz „AP/STA” gombját 5 másodpercnél tovább, amíg a zöld jelzőfény villogni nem kezd. Ekkor az eszköz Bluetoothon beállítható.',
  apStaShortPressApMode:
    'Nyomd meg röviden az eszköz „AP/STA” gombját. Ha a kék jelzőfény világít, az eszköz a hotspotján keresztül beállítható.',
  chooseWifi: 'Melyik Wi‑Fi-hez csatlakozzon?',
  cloudConnection: 'Felhőkapcsolat',
  cloudConnectionAvailable: 'A felhőkapcsolat elérhető',
  cloudConnectionLostTips:
    'Megszakadt a felhőkapcsolat:\n1. Nézd meg, hogy működik-e a hálózat\n2. Tedd az eszközt közelebb a routerhez\n3. Frissítsd az eszközt a legújabb verzióra\n4. Indítsd újra az eszközt\n5. Állítsd be újra a hálózatát',
  configureToCurrentNetwork: 'Csatlakozás a jelenlegi hálózathoz:',
  connected: 'Csatlakozva',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Csatlakoztasd a telefon Wi-Fijét az eszköz „${ssidPrefix}_xxx” hotspotjához (jelszó: ${password}), majd térj vissza ide: „Corvalo”.`,
  connectToDeviceHotspot: 'Csatlakozás a hotspothoz',
  connectToHotspotFirst: 'Először csatlakozz az eszköz hotspotjához.',
  controllerNotBoundToAccount:
    'A vezérlő nincs a fiókodhoz rendelve. Ha felhőn vagy hangalapú asszisztenssel vezérelnéd, állítsd be újra a hálózatát.',
  deviceConnectedToCloud: 'Az eszköz csatlakozott a felhőhöz',
  deviceNetworkStatus: 'Eszköz hálózati állapota',
  deviceNotConnectedToNetworkYet: 'Az eszköz még nincs hálózaton',
  deviceOnlySupports24GhzWifi: 'Ez az eszköz csak 2,4 GHz-es Wi-Fit támogat.',
  enterWifiPassword: 'Add meg a Wi-Fi jelszavát',
  exitWifiConfigurationConfirm:
    'Wi-Fi nélkül nem használhatod az online funkciókat. Biztosan kilépsz a beállításból?',
  failedToConnectToWifiTips:
    'Nem sikerült csatlakozni a Wi-Fi-hez:\n1. Tedd az eszközt közelebb a routerhez\n2. Nézd meg, hogy a router fogad-e még új eszközt\n3. Nézd meg, hogy a router nem tiltja-e az eszközt\n4. Nézd meg, hogy az eszköz elég áramot kap-e\n5. Frissítsd az eszközt a legújabb verzióra\n6. Indítsd újra az eszközt\n7. Állítsd be újra a hálózatát',
  later: 'Később',
  notConnected: 'Nincs csatlakozva',
  notSignedInCloudControlUnavailable:
    'Nem vagy bejelentkezve. A felhő és a hangalapú asszisztens nem érhető el.',
  notSignedInLocalControlOnly:
    'Nem vagy bejelentkezve. Beállítás után az eszköz csak a helyi hálózaton vezérelhető, felhőn vagy hangalapú asszisztenssel nem.',
  reconfigure: 'Újbóli beállítás',
  setWifi: 'Wi-Fi beállítása',
  setUpOverBluetooth: 'Beállítás Bluetoothon',
  setUpOverHotspot: 'Beállítás hotspoton',
  successfullyConnectedToWifi: (ssid) => `Csatlakozva ehhez a Wi-Fi-hez: ${ssid}`,
  useBluetooth: 'Bluetooth használata',
  useHotspot: 'Hotspot',
  wifiConfiguration: 'Wi-Fi-beállítás',
  wifiConnected: 'Wi-Fi csatlakozva',
  wifiConnectionFailed: 'A Wi-Fi-kapcsolat nem sikerült',
  wifiNotConnected: 'Wi-Fi nincs csatlakozva',
  wifiNotJoinedHint: 'Ellenőrizd a jelszót, és hogy a router közel van-e, majd próbáld újra.',
  wifiNetwork: 'Wi-Fi-hálózat',
};
