/*
 * Supplies the Dutch wording for bringing a device onto wifi, either over bluetooth or through the
 * hotspot the device opens itself. The texts cover both routes, from putting the device in the
 * right mode to a failed connection. Two of them are functions, because the hotspot's name and
 * password have to be filled in.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * Partial lets an entry be left out without a compile error, but a key that the English texts lack
 * is still rejected.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Houd de knop ‘AP/STA’ van het apparaat langer dan 5 seconden ingedrukt tot het groene lampje knippert. Het apparaat is dan klaar om via bluetooth te worden ingesteld.',
  apStaShortPressApMode:
    'Druk kort op de knop ‘AP/STA’ van het apparaat. Brandt het blauwe lampje, dan is het apparaat klaar om via zijn hotspot te worden ingesteld.',
  chooseWifi: 'Met welke wifi moet het verbinden?',
  configureToCurrentNetwork: 'Verbinden met het huidige netwerk:',
  // For the case where the computer running the app has to join the hotspot. The text adds '_xxx'
  // itself, so ssidPrefix must come without the underscore: 'LAMP' is shown as 'LAMP_xxx'.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Via bluetooth gaat het makkelijker. Verbind anders de computer waarop Corvalo draait met de wifi ‘${ssidPrefix}_xxx’ (wachtwoord: ${password}). Daarna gaat het hier vanzelf verder.`,
  connected: 'Verbonden',
  // The phone's counterpart of connectComputerToHotspot, built from the same two fields. It also
  // tells the user to come back to the app, since joining a wifi network happens in the phone's
  // settings.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Verbind de wifi van je telefoon met de hotspot ‘${ssidPrefix}_xxx’ van het apparaat (wachtwoord: ${password}) en kom terug naar ‘Corvalo’.`,
  connectToDeviceHotspot: 'Verbinden met de hotspot',
  connectToHotspotFirst: 'Verbind eerst met de hotspot van het apparaat.',
  deviceNetworkStatus: 'Netwerkstatus van het apparaat',
  deviceOnlySupports24GhzWifi: 'Dit apparaat werkt alleen met wifi van 2,4 GHz.',
  enterWifiPassword: 'Vul het wifi-wachtwoord in',
  exitWifiConfigurationConfirm:
    'Zonder wifi kun je de onlinefuncties niet gebruiken. Toch verlaten?',
  hotspotWithoutCable:
    'Heeft die computer geen netwerkkabel, open Corvalo dan voor deze stap op de computer zelf.',
  later: 'Later',
  notConnected: 'Niet verbonden',
  notSignedInLocalControlOnly:
    'Je bent niet ingelogd. Na het instellen werkt het apparaat alleen in je eigen netwerk, niet via de cloud of een spraakassistent.',
  reconfigure: 'Opnieuw instellen',
  setWifi: 'Wifi instellen',
  setUpOverBluetooth: 'Instellen via bluetooth',
  setUpOverHotspot: 'Instellen via de hotspot',
  useBluetooth: 'Bluetooth gebruiken',
  useHotspot: 'Hotspot gebruiken',
  wifi: 'Wifi',
  wifiConfiguration: 'Wifi-instellingen',
  wifiConnectionFailed: 'Wifi-verbinding mislukt',
  wifiNotJoinedHint:
    'Controleer het wachtwoord en of je router dichtbij is en probeer het opnieuw.',
  wifiNetwork: 'Wifi-netwerk',
};
