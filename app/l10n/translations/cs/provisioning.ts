/*
 * Supplies the Czech wording for connecting a device to Wi-Fi. Two routes run side by side:
 * Bluetooth, prepared by holding the device button for more than 5 seconds, and the device's own
 * hotspot, prepared by a short press. Both lead to the same texts for choosing a network, entering
 * its password and reporting the result.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Držte tlačítko „AP/STA“ na zařízení déle než 5 sekund, dokud nezačne blikat zelená kontrolka. Pak je zařízení připravené k nastavení přes Bluetooth.',
  apStaShortPressApMode:
    'Krátce stiskněte tlačítko „AP/STA“ na zařízení. Když svítí modrá kontrolka, je zařízení připravené k nastavení přes svůj hotspot.',
  chooseWifi: 'Ke které Wi‑Fi se má připojit?',
  configureToCurrentNetwork: 'Připojit k aktuální síti:',
  // Addresses the computer that runs the app, and recommends Bluetooth first as the easier route.
  // The password shown is that of the hotspot, not of the home network.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Přes Bluetooth je to snazší. Jinak připojte počítač, na kterém běží Corvalo, k Wi-Fi „${ssidPrefix}_xxx“ (heslo: ${password}). Tady se pak pokračuje samo.`,
  connected: 'Připojeno',
  // Same values as above, but here the phone changes networks, so the text ends by sending the
  // reader back to the app. The `_xxx` ending is shown literally.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Připojte Wi-Fi telefonu k hotspotu zařízení „${ssidPrefix}_xxx“ (heslo: ${password}) a vraťte se do „Corvalo“.`,
  connectToDeviceHotspot: 'Připojit k hotspotu',
  connectToHotspotFirst: 'Nejdřív se připojte k hotspotu zařízení.',
  deviceNetworkStatus: 'Stav sítě zařízení',
  deviceOnlySupports24GhzWifi: 'Toto zařízení podporuje jen Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Zadejte heslo k Wi-Fi',
  exitWifiConfigurationConfirm:
    'Bez Wi-Fi nebudete moct používat online funkce. Opravdu ukončit nastavení?',
  hotspotWithoutCable:
    'Pokud ten počítač nemá síťový kabel, otevřete pro tento krok Corvalo přímo na něm.',
  later: 'Později',
  notConnected: 'Nepřipojeno',
  notSignedInLocalControlOnly:
    'Nejste přihlášeni. Po nastavení půjde zařízení ovládat jen v místní síti, ne přes cloud ani hlasového asistenta.',
  reconfigure: 'Nastavit znovu',
  setWifi: 'Nastavit Wi-Fi',
  setUpOverBluetooth: 'Nastavit přes Bluetooth',
  setUpOverHotspot: 'Nastavit přes hotspot',
  useBluetooth: 'Použít Bluetooth',
  useHotspot: 'Hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Nastavení Wi-Fi',
  wifiConnectionFailed: 'Připojení k Wi-Fi se nezdařilo',
  wifiNotJoinedHint: 'Zkontrolujte heslo a jestli je router blízko, a zkuste to znovu.',
  wifiNetwork: 'Síť Wi-Fi',
};
