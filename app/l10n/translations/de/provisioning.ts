import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Halt die Taste „AP/STA“ des Geräts länger als 5 Sekunden gedrückt, bis die grüne Anzeige blinkt. Dann ist das Gerät bereit für die Einrichtung über Bluetooth.',
  apStaShortPressApMode:
    'Drück kurz die Taste „AP/STA“ des Geräts. Leuchtet die blaue Anzeige, ist das Gerät bereit für die Einrichtung über seinen Hotspot.',
  chooseWifi: 'In welches WLAN soll es?',
  cloudConnection: 'Cloud-Verbindung',
  cloudConnectionAvailable: 'Cloud-Verbindung steht',
  cloudConnectionLostTips:
    'Cloud-Verbindung verloren:\n1. Prüfe, ob das Netzwerk funktioniert\n2. Stell das Gerät näher an den Router\n3. Aktualisiere das Gerät auf die neueste Version\n4. Starte das Gerät neu\n5. Richte sein WLAN neu ein',
  configureToCurrentNetwork: 'Mit dem aktuellen Netzwerk verbinden:',
  connected: 'Verbunden',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Verbinde das WLAN deines Handys mit dem Hotspot „${ssidPrefix}_xxx“ des Geräts (Passwort: ${password}) und komm dann zu „Corvalo“ zurück.`,
  connectToDeviceHotspot: 'Mit dem Hotspot verbinden',
  connectToHotspotFirst: 'Verbinde dich zuerst mit dem Hotspot des Geräts.',
  controllerNotBoundToAccount:
    'Der Controller gehört nicht zu deinem Konto. Richte sein WLAN neu ein, um ihn über die Cloud oder einen Sprachassistenten zu steuern.',
  deviceConnectedToCloud: 'Das Gerät ist mit der Cloud verbunden',
  deviceNetworkStatus: 'Netzwerkstatus des Geräts',
  deviceNotConnectedToNetworkYet: 'Das Gerät ist noch in keinem Netzwerk',
  deviceOnlySupports24GhzWifi: 'Dieses Gerät kann nur WLAN mit 2,4 GHz.',
  enterWifiPassword: 'WLAN-Passwort eingeben',
  exitWifiConfigurationConfirm:
    'Ohne WLAN kannst du die Online-Funktionen nicht nutzen. Einrichtung trotzdem verlassen?',
  failedToConnectToWifiTips:
    'Keine Verbindung zum WLAN:\n1. Stell das Gerät näher an den Router\n2. Prüfe, ob der Router noch Geräte annimmt\n3. Prüfe, ob der Router das Gerät blockiert\n4. Prüfe, ob das Gerät genug Strom hat\n5. Aktualisiere das Gerät auf die neueste Version\n6. Starte das Gerät neu\n7. Richte sein WLAN neu ein',
  later: 'Später',
  notConnected: 'Nicht verbunden',
  notSignedInCloudControlUnavailable:
    'Du bist nicht angemeldet. Steuern über Cloud und Sprachassistent geht nicht.',
  notSignedInLocalControlOnly:
    'Du bist nicht angemeldet. Nach der Einrichtung lässt sich das Gerät nur im eigenen Netzwerk steuern, nicht über Cloud oder Sprachassistent.',
  reconfigure: 'Neu einrichten',
  setWifi: 'WLAN einrichten',
  setUpOverBluetooth: 'Über Bluetooth einrichten',
  setUpOverHotspot: 'Über den Hotspot einrichten',
  successfullyConnectedToWifi: (ssid) => `Mit dem WLAN verbunden: ${ssid}`,
  useBluetooth: 'Bluetooth nutzen',
  useHotspot: 'Hotspot nutzen',
  wifiConfiguration: 'WLAN-Einrichtung',
  wifiConnected: 'WLAN verbunden',
  wifiConnectionFailed: 'WLAN-Verbindung fehlgeschlagen',
  wifiNotConnected: 'WLAN nicht verbunden',
  wifiNotJoinedHint:
    'Prüfe das Passwort und ob dein Router in der Nähe ist, und versuch es dann noch einmal.',
  wifiNetwork: 'WLAN',
};
