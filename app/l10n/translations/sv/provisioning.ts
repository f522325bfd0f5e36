import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Håll enhetens knapp ”AP/STA” intryckt i mer än 5 sekunder tills den gröna indikatorn blinkar. Då är enheten redo att ställas in via Bluetooth.',
  apStaShortPressApMode:
    'Tryck kort på enhetens knapp ”AP/STA”. När den blå indikatorn lyser är enheten redo att ställas in via sin surfzon.',
  chooseWifi: 'Vilket wifi ska den ansluta till?',
  cloudConnection: 'Molnanslutning',
  cloudConnectionAvailable: 'Molnanslutningen är tillgänglig',
  cloudConnectionLostTips:
    'Molnanslutningen bröts:\n1. Kontrollera att nätverket fungerar\n2. Flytta enheten närmare routern\n3. Uppdatera enheten till senaste versionen\n4. Starta om enheten\n5. Ställ in enhetens wifi igen',
  configureToCurrentNetwork: 'Anslut till det aktuella nätverket:',
  connected: 'Ansluten',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Anslut telefonens wifi till enhetens surfzon ”${ssidPrefix}_xxx” (lösenord: ${password}) och gå sedan tillbaka till ”Corvalo”.`,
  connectToDeviceHotspot: 'Anslut till surfzonen',
  connectToHotspotFirst: 'Anslut först till enhetens surfzon.',
  controllerNotBoundToAccount:
    'Styrenheten är inte kopplad till ditt konto. Ställ in dess wifi igen för att styra den via molnet eller en röstassistent.',
  deviceConnectedToCloud: 'Enheten är ansluten till molnet',
  deviceNetworkStatus: 'Enhetens nätverksstatus',
  deviceNotConnectedToNetworkYet: 'Enheten är inte ansluten till något nätverk än',
  deviceOnlySupports24GhzWifi: 'Enheten stöder bara wifi på 2,4 GHz.',
  enterWifiPassword: 'Ange wifi-lösenordet',
  exitWifiConfigurationConfirm:
    'Utan wifi kan du inte använda onlinefunktionerna. Vill du avsluta ändå?',
  failedToConnectToWifiTips:
    'Det gick inte att ansluta till wifi:\n1. Flytta enheten närmare routern\n2. Kontrollera att routern tar emot fler enheter\n3. Kontrollera att routern inte blockerar enheten\n4. Kontrollera att enheten får tillräckligt med ström\n5. Uppdatera enheten till senaste versionen\n6. Starta om enheten\n7. Ställ in enhetens wifi igen',
  later: 'Senare',
  notConnected: 'Inte ansluten',
  notSignedInCloudControlUnavailable:
    'Du är inte inloggad. Det går inte att styra via molnet eller röstassistenter.',
  notSignedInLocalControlOnly:
    'Du är inte inloggad. När enheten är inställd går den bara att styra i ditt eget nätverk, inte via molnet eller en röstassistent.',
  reconfigure: 'Ställ in igen',
  setWifi: 'Ställ in wifi',
  setUpOverBluetooth: 'Ställ in via Bluetooth',
  setUpOverHotspot: 'Ställ in via surfzon',
  successfullyConnectedToWifi: (ssid) => `Ansluten till wifi: ${ssid}`,
  useBluetooth: 'Använd Bluetooth',
  useHotspot: 'Använd surfzon',
  wifiConfiguration: 'Wifi-inställning',
  wifiConnected: 'Wifi anslutet',
  wifiConnectionFailed: 'Wifi-anslutningen misslyckades',
  wifiNotConnected: 'Wifi inte anslutet',
  wifiNotJoinedHint: 'Kontrollera lösenordet och att routern är nära och försök igen.',
  wifiNetwork: 'Wifi-nätverk',
};
