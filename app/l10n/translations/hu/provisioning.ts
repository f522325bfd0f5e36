/*
 * Holds the Hungarian wording for bringing a device onto Wi-Fi, either over Bluetooth or through
 * the device's own hotspot. The two routes have their own button instructions and indicator
 * colours, green for Bluetooth and blue for the hotspot, so the texts must not be mixed. Further
 * entries cover choosing the network, the password, leaving early and a failed connection.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Tartsd nyomva az eszköz „AP/STA” gombját 5 másodpercnél tovább, amíg a zöld jelzőfény villogni nem kezd. Ekkor az eszköz Bluetoothon beállítható.',
  apStaShortPressApMode:
    'Nyomd meg röviden az eszköz „AP/STA” gombját. Ha a kék jelzőfény világít, az eszköz a hotspotján keresztül beállítható.',
  chooseWifi: 'Melyik Wi‑Fi-hez csatlakozzon?',
  configureToCurrentNetwork: 'Csatlakozás a jelenlegi hálózathoz:',
  // For an app that runs on a computer, where that computer has to join the hotspot. The "_xxx" is
  // fixed text standing for the changing end of the network name, so pass the prefix without an
  // underscore: "Lamp" shows as "Lamp_xxx".
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Bluetoothon egyszerűbb. Ha mégis a hotspotot választod, csatlakoztasd a Corvalót futtató számítógépet a „${ssidPrefix}_xxx” Wi-Fihez (jelszó: ${password}). Utána itt magától folytatódik.`,
  connected: 'Csatlakozva',
  // The phone's counterpart of the computer text above. It also asks the user to come back to the
  // app afterwards, and writes the app's name out instead of taking it as a parameter.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Csatlakoztasd a telefon Wi-Fijét az eszköz „${ssidPrefix}_xxx” hotspotjához (jelszó: ${password}), majd térj vissza ide: „Corvalo”.`,
  connectToDeviceHotspot: 'Csatlakozás a hotspothoz',
  connectToHotspotFirst: 'Először csatlakozz az eszköz hotspotjához.',
  deviceNetworkStatus: 'Eszköz hálózati állapota',
  deviceOnlySupports24GhzWifi: 'Ez az eszköz csak 2,4 GHz-es Wi-Fit támogat.',
  enterWifiPassword: 'Add meg a Wi-Fi jelszavát',
  exitWifiConfigurationConfirm:
    'Wi-Fi nélkül nem használhatod az online funkciókat. Biztosan kilépsz a beállításból?',
  hotspotWithoutCable:
    'Ha annak a számítógépnek nincs hálózati kábele, ehhez a lépéshez magán a számítógépen nyisd meg a Corvalót.',
  later: 'Később',
  notConnected: 'Nincs csatlakozva',
  notSignedInLocalControlOnly:
    'Nem vagy bejelentkezve. Beállítás után az eszköz csak a helyi hálózaton vezérelhető, felhőn vagy hangalapú asszisztenssel nem.',
  reconfigure: 'Újbóli beállítás',
  setWifi: 'Wi-Fi beállítása',
  setUpOverBluetooth: 'Beállítás Bluetoothon',
  setUpOverHotspot: 'Beállítás hotspoton',
  useBluetooth: 'Bluetooth használata',
  useHotspot: 'Hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Wi-Fi-beállítás',
  wifiConnectionFailed: 'A Wi-Fi-kapcsolat nem sikerült',
  wifiNotJoinedHint: 'Ellenőrizd a jelszót, és hogy a router közel van-e, majd próbáld újra.',
  wifiNetwork: 'Wi-Fi-hálózat',
};
