/*
 * Guides the user in Slovak through putting a device on Wi-Fi, either over Bluetooth or through
 * the device's own hotspot. The two AP/STA texts belong to different routes: a long press with a
 * blinking green light means Bluetooth, a short press with a blue light means hotspot, so button,
 * colour and route must stay together. chooseWifi spells Wi-Fi with a non-breaking hyphen, so a
 * search for the plain spelling misses it.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Držte tlačidlo „AP/STA“ na zariadení dlhšie ako 5 sekúnd, kým nezačne blikať zelená kontrolka. Potom je zariadenie pripravené na nastavenie cez Bluetooth.',
  apStaShortPressApMode:
    'Krátko stlačte tlačidlo „AP/STA“ na zariadení. Keď svieti modrá kontrolka, zariadenie je pripravené na nastavenie cez svoj hotspot.',
  chooseWifi: 'Ku ktorej Wi‑Fi sa má pripojiť?',
  configureToCurrentNetwork: 'Pripojiť k aktuálnej sieti:',
  // For setup from a computer: the "_xxx" is literal text after the prefix, so prefix "ABC" shows
  // as "ABC_xxx". No return step is needed, as setup carries on by itself.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Cez Bluetooth je to ľahšie. Inak pripojte počítač, na ktorom beží Corvalo, k Wi-Fi „${ssidPrefix}_xxx“ (heslo: ${password}). Tu sa potom pokračuje samo.`,
  connected: 'Pripojené',
  // On a phone the user leaves for the Wi-Fi settings, so this version also asks them to come
  // back.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Pripojte Wi-Fi telefónu k hotspotu zariadenia „${ssidPrefix}_xxx“ (heslo: ${password}) a vráťte sa do „Corvalo“.`,
  connectToDeviceHotspot: 'Pripojiť k hotspotu',
  connectToHotspotFirst: 'Najprv sa pripojte k hotspotu zariadenia.',
  deviceNetworkStatus: 'Stav siete zariadenia',
  deviceOnlySupports24GhzWifi: 'Toto zariadenie podporuje len Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Zadajte heslo k Wi-Fi',
  exitWifiConfigurationConfirm:
    'Bez Wi-Fi nebudete môcť používať online funkcie. Naozaj ukončiť nastavenie?',
  hotspotWithoutCable:
    'Ak ten počítač nemá sieťový kábel, otvorte na tento krok Corvalo priamo na ňom.',
  later: 'Neskôr',
  notConnected: 'Nepripojené',
  notSignedInLocalControlOnly:
    'Nie ste prihlásení. Po nastavení sa zariadenie bude dať ovládať len v miestnej sieti, nie cez cloud ani hlasového asistenta.',
  reconfigure: 'Nastaviť znova',
  setWifi: 'Nastaviť Wi-Fi',
  setUpOverBluetooth: 'Nastaviť cez Bluetooth',
  setUpOverHotspot: 'Nastaviť cez hotspot',
  useBluetooth: 'Použiť Bluetooth',
  useHotspot: 'Hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Nastavenie Wi-Fi',
  wifiConnectionFailed: 'Pripojenie k Wi-Fi zlyhalo',
  wifiNotJoinedHint: 'Skontrolujte heslo a či je router blízko, a skúste to znova.',
  wifiNetwork: 'Sieť Wi-Fi',
};
