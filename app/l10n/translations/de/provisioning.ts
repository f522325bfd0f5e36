/*
 * Holds the German texts for bringing a device into a Wi-Fi network, either over Bluetooth or
 * through the device's own hotspot. The hotspot way has separate instructions for the phone and
 * for the computer the app runs on, as the machine that must join the hotspot differs. Further
 * texts tell what stays out of reach without Wi-Fi or without an account.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Halt die Taste „AP/STA“ des Geräts länger als 5 Sekunden gedrückt, bis die grüne Anzeige blinkt. Dann ist das Gerät bereit für die Einrichtung über Bluetooth.',
  apStaShortPressApMode:
    'Drück kurz die Taste „AP/STA“ des Geräts. Leuchtet die blaue Anzeige, ist das Gerät bereit für die Einrichtung über seinen Hotspot.',
  chooseWifi: 'In welches WLAN soll es?',
  configureToCurrentNetwork: 'Mit dem aktuellen Netzwerk verbinden:',
  // The text adds "_xxx" itself, so ssidPrefix must come without the underscore: a prefix "LAMPE"
  // shows as „LAMPE_xxx“. The password appears in readable form because the user has to type it.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Über Bluetooth geht es leichter. Für den Hotspot verbinde den Computer, auf dem Corvalo läuft, mit dem WLAN „${ssidPrefix}_xxx“ (Passwort: ${password}). Dann geht es hier von selbst weiter.`,
  connected: 'Verbunden',
  // Unlike the computer's version, this one asks the user to come back to the app, since joining
  // the hotspot means leaving it for the phone's settings.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Verbinde das WLAN deines Handys mit dem Hotspot „${ssidPrefix}_xxx“ des Geräts (Passwort: ${password}) und komm dann zu „Corvalo“ zurück.`,
  connectToDeviceHotspot: 'Mit dem Hotspot verbinden',
  connectToHotspotFirst: 'Verbinde dich zuerst mit dem Hotspot des Geräts.',
  deviceNetworkStatus: 'Netzwerkstatus des Geräts',
  deviceOnlySupports24GhzWifi: 'Dieses Gerät kann nur WLAN mit 2,4 GHz.',
  enterWifiPassword: 'WLAN-Passwort eingeben',
  exitWifiConfigurationConfirm:
    'Ohne WLAN kannst du die Online-Funktionen nicht nutzen. Einrichtung trotzdem verlassen?',
  hotspotWithoutCable:
    'Hat dieser Computer kein Netzwerkkabel, dann öffne Corvalo für diesen Schritt auf dem Computer selbst.',
  later: 'Später',
  notConnected: 'Nicht verbunden',
  notSignedInLocalControlOnly:
    'Du bist nicht angemeldet. Nach der Einrichtung lässt sich das Gerät nur im eigenen Netzwerk steuern, nicht über Cloud oder Sprachassistent.',
  reconfigure: 'Neu einrichten',
  setWifi: 'WLAN einrichten',
  setUpOverBluetooth: 'Über Bluetooth einrichten',
  setUpOverHotspot: 'Über den Hotspot einrichten',
  useBluetooth: 'Bluetooth nutzen',
  useHotspot: 'Hotspot nutzen',
  wifi: 'WLAN',
  wifiConfiguration: 'WLAN-Einrichtung',
  wifiConnectionFailed: 'WLAN-Verbindung fehlgeschlagen',
  wifiNotJoinedHint:
    'Prüfe das Passwort und ob dein Router in der Nähe ist, und versuch es dann noch einmal.',
  wifiNetwork: 'WLAN',
};
