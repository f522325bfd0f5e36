import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Houd de knop ‘AP/STA’ van het apparaat langer dan 5 seconden ingedrukt tot het groene lampje knippert. Het apparaat is dan klaar om via bluetooth te worden ingesteld.',
  apStaShortPressApMode:
    'Druk kort op de knop ‘AP/STA’ van het apparaat. Brandt het blauwe lampje, dan is het apparaat klaar om via zijn hotspot te worden ingesteld.',
  chooseWifi: 'Met welke wifi moet het verbinden?',
  cloudConnection: 'Cloudverbinding',
  cloudConnectionAvailable: 'Cloudverbinding is beschikbaar',
  cloudConnectionLostTips:
    'Cloudverbinding verbroken:\n1. Controleer of het netwerk werkt\n2. Zet het apparaat dichter bij de router\n3. Werk het apparaat bij naar de nieuwste versie\n4. Start het apparaat opnieuw\n5. Stel de wifi opnieuw in',
  configureToCurrentNetwork: 'Verbinden met het huidige netwerk:',
  connected: 'Verbonden',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Verbind de wifi van je telefoon met de hotspot ‘${ssidPrefix}_xxx’ van het apparaat (wachtwoord: ${password}) en kom terug naar ‘Corvalo’.`,
  connectToDeviceHotspot: 'Verbinden met de hotspot',
  connectToHotspotFirst: 'Verbind eerst met de hotspot van het apparaat.',
  controllerNotBoundToAccount:
    'De controller hoort niet bij je account. Stel de wifi opnieuw in om hem via de cloud of een spraakassistent te bedienen.',
  deviceConnectedToCloud: 'Het apparaat is verbonden met de cloud',
  deviceNetworkStatus: 'Netwerkstatus van het apparaat',
  deviceNotConnectedToNetworkYet: 'Het apparaat zit nog niet in een netwerk',
  deviceOnlySupports24GhzWifi: 'Dit apparaat werkt alleen met wifi van 2,4 GHz.',
  enterWifiPassword: 'Vul het wifi-wachtwoord in',
  exitWifiConfigurationConfirm:
    'Zonder wifi kun je de onlinefuncties niet gebruiken. Toch verlaten?',
  failedToConnectToWifiTips:
    'Verbinden met wifi mislukt:\n1. Zet het apparaat dichter bij de router\n2. Controleer of de router nog apparaten toelaat\n3. Controleer of de router het apparaat blokkeert\n4. Controleer of het apparaat genoeg stroom heeft\n5. Werk het apparaat bij naar de nieuwste versie\n6. Start het apparaat opnieuw\n7. Stel de wifi opnieuw in',
  later: 'Later',
  notConnected: 'Niet verbonden',
  notSignedInCloudControlUnavailable:
    'Je bent niet ingelogd. Bediening via de cloud en spraakassistenten werkt niet.',
  notSignedInLocalControlOnly:
    'Je bent niet ingelogd. Na het instellen werkt het apparaat alleen in je eigen netwerk, niet via de cloud of een spraakassistent.',
  reconfigure: 'Opnieuw instellen',
  setWifi: 'Wifi instellen',
  setUpOverBluetooth: 'Instellen via bluetooth',
  setUpOverHotspot: 'Instellen via de hotspot',
  successfullyConnectedToWifi: (ssid) => `Verbonden met wifi: ${ssid}`,
  useBluetooth: 'Bluetooth gebruiken',
  useHotspot: 'Hotspot gebruiken',
  wifiConfiguration: 'Wifi-instellingen',
  wifiConnected: 'Wifi verbonden',
  wifiConnectionFailed: 'Wifi-verbinding mislukt',
  wifiNotConnected: 'Wifi niet verbonden',
  wifiNotJoinedHint:
    'Controleer het wachtwoord en of je router dichtbij is en probeer het opnieuw.',
  wifiNetwork: 'Wifi-netwerk',
};
