/*
 * Swedish texts for getting a light onto a wifi network, either over Bluetooth or by first joining
 * the hotspot the light opens itself. The two AP/STA texts tell the ways apart: holding the button
 * for more than 5 seconds until green flashes means Bluetooth, a short press and a blue light mean
 * the hotspot. Other texts cover the password, a failed join and what is lost without wifi or an
 * account.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * The app name is typed into several sentences here, so changing appName in shell.ts leaves these
 * as they are.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Håll enhetens knapp ”AP/STA” intryckt i mer än 5 sekunder tills den gröna indikatorn blinkar. Då är enheten redo att ställas in via Bluetooth.',
  apStaShortPressApMode:
    'Tryck kort på enhetens knapp ”AP/STA”. När den blå indikatorn lyser är enheten redo att ställas in via sin surfzon.',
  chooseWifi: 'Vilket wifi ska den ansluta till?',
  configureToCurrentNetwork: 'Anslut till det aktuella nätverket:',
  // The computer running the app has to join the hotspot, after which the step goes on by itself.
  // The _xxx ending is literal text: prefix ABC and password 1234 give ”ABC_xxx” (lösenord: 1234).
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Det är enklare via Bluetooth. Anslut annars datorn som Corvalo körs på till wifi ”${ssidPrefix}_xxx” (lösenord: ${password}). Sedan går det vidare här av sig självt.`,
  connected: 'Ansluten',
  // Unlike the computer text, this one sends the user back to the app once the phone has joined.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Anslut telefonens wifi till enhetens surfzon ”${ssidPrefix}_xxx” (lösenord: ${password}) och gå sedan tillbaka till ”Corvalo”.`,
  connectToDeviceHotspot: 'Anslut till surfzonen',
  connectToHotspotFirst: 'Anslut först till enhetens surfzon.',
  deviceNetworkStatus: 'Enhetens nätverksstatus',
  deviceOnlySupports24GhzWifi: 'Enheten stöder bara wifi på 2,4 GHz.',
  enterWifiPassword: 'Ange wifi-lösenordet',
  exitWifiConfigurationConfirm:
    'Utan wifi kan du inte använda onlinefunktionerna. Vill du avsluta ändå?',
  hotspotWithoutCable:
    'Om den datorn saknar nätverkskabel öppnar du Corvalo på själva datorn för det här steget.',
  later: 'Senare',
  notConnected: 'Inte ansluten',
  notSignedInLocalControlOnly:
    'Du är inte inloggad. När enheten är inställd går den bara att styra i ditt eget nätverk, inte via molnet eller en röstassistent.',
  reconfigure: 'Ställ in igen',
  setWifi: 'Ställ in wifi',
  setUpOverBluetooth: 'Ställ in via Bluetooth',
  setUpOverHotspot: 'Ställ in via surfzon',
  useBluetooth: 'Använd Bluetooth',
  useHotspot: 'Använd surfzon',
  wifi: 'Wifi',
  wifiConfiguration: 'Wifi-inställning',
  wifiConnectionFailed: 'Wifi-anslutningen misslyckades',
  wifiNotJoinedHint: 'Kontrollera lösenordet och att routern är nära och försök igen.',
  wifiNetwork: 'Wifi-nätverk',
};
