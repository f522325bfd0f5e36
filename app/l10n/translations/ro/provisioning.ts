/*
 * Supplies the Romanian texts for getting a device onto a Wi-Fi network, either over Bluetooth or
 * by way of its own hotspot. Entries are fixed strings, except for the two that send the user to
 * the hotspot: those are functions, because they quote its name prefix and password. The English
 * catalogue is imported for its type alone, so this import loads nothing at run time.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * Partial lets a key be left out, while a key that the English catalogue lacks is a compile error
 * in this literal. Parameter types come from there too, so the functions carry no annotations.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Ține apăsat butonul „AP/STA” al dispozitivului mai mult de 5 secunde, până când indicatorul verde clipește. Dispozitivul este gata de conectare la rețea (prin Bluetooth).',
  apStaShortPressApMode:
    'Apasă scurt butonul „AP/STA” al dispozitivului. Când indicatorul albastru se aprinde, dispozitivul este gata de conectare la rețea (prin AP).',
  chooseWifi: 'Alege rețeaua Wi-Fi',
  configureToCurrentNetwork: 'Conectează la rețeaua actuală:',
  // Only the prefix is filled in and _xxx stays as written: prefix Lamp with password 1234 gives
  // „Lamp_xxx” (parola este 1234).
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Prin Bluetooth e mai simplu. Altfel, conectează computerul pe care rulează Corvalo la rețeaua Wi-Fi „${ssidPrefix}_xxx” (parola este ${password}). Apoi, aici se continuă de la sine.`,
  connected: 'Conectat',
  // Phone variant of connectComputerToHotspot. It tells the user to come back to the app, where
  // the computer text says that things go on by themselves.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conectează Wi-Fi-ul telefonului la hotspotul dispozitivului, „${ssidPrefix}_xxx” (parola este ${password}), apoi revino în „Corvalo”.`,
  connectToDeviceHotspot: 'Conectează-te la hotspotul dispozitivului',
  connectToHotspotFirst: 'Conectează-te întâi la hotspotul dispozitivului.',
  deviceNetworkStatus: 'Starea rețelei dispozitivului',
  deviceOnlySupports24GhzWifi: 'Acest dispozitiv acceptă doar Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Scrie parola Wi-Fi',
  exitWifiConfigurationConfirm:
    'Dacă ieși din configurarea Wi-Fi, nu vei putea folosi funcțiile online. Sigur vrei să ieși?',
  hotspotWithoutCable:
    'Dacă acel computer nu are cablu de rețea, deschide Corvalo chiar pe computer pentru acest pas.',
  later: 'Mai târziu',
  notConnected: 'Neconectat',
  notSignedInLocalControlOnly:
    'Nu ești conectat la cont. După configurare, dispozitivul poate fi controlat doar în rețeaua locală, nu prin cloud sau cu un asistent vocal.',
  reconfigure: 'Reconfigurează',
  setWifi: 'Setează Wi-Fi',
  setUpOverBluetooth: 'Configurează prin Bluetooth',
  setUpOverHotspot: 'Configurează prin hotspotul lui',
  useBluetooth: 'Prin Bluetooth',
  useHotspot: 'Prin hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Configurare Wi-Fi',
  wifiConnectionFailed: 'Conectarea la Wi-Fi a eșuat',
  wifiNotJoinedHint: 'Verifică parola și dacă routerul este aproape, apoi încearcă din nou.',
  wifiNetwork: 'Rețea Wi-Fi',
};
