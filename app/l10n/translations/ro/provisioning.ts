import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Ține apăsat butonul „AP/STA” al dispozitivului mai mult de 5 secunde, până când indicatorul verde clipește. Dispozitivul este gata de conectare la rețea (prin Bluetooth).',
  apStaShortPressApMode:
    'Apasă scurt butonul „AP/STA” al dispozitivului. Când indicatorul albastru se aprinde, dispozitivul este gata de conectare la rețea (prin AP).',
  chooseWifi: 'Alege rețeaua Wi-Fi',
  cloudConnection: 'Conexiune la cloud',
  cloudConnectionAvailable: 'Conexiunea la cloud este disponibilă',
  cloudConnectionLostTips:
    'Conexiunea la cloud s-a pierdut:\n1. Verifică dacă rețeaua funcționează\n2. Verifică dacă dispozitivul nu este prea departe de hotspotul Wi-Fi\n3. Încearcă să actualizezi dispozitivul la ultima versiune\n4. Încearcă să repornești dispozitivul\n5. Încearcă să configurezi din nou rețeaua',
  configureToCurrentNetwork: 'Conectează la rețeaua actuală:',
  connected: 'Conectat',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conectează Wi-Fi-ul telefonului la hotspotul dispozitivului, „${ssidPrefix}_xxx” (parola este ${password}), apoi revino în „Corvalo”.`,
  connectToDeviceHotspot: 'Conectează-te la hotspotul dispozitivului',
  connectToHotspotFirst: 'Conectează-te întâi la hotspotul dispozitivului.',
  controllerNotBoundToAccount:
    'Controlerul nu este asociat cu contul tău. Ca să îl controlezi prin cloud sau cu un asistent vocal, configurează-i din nou rețeaua.',
  deviceConnectedToCloud: 'Dispozitivul s-a conectat la cloud',
  deviceNetworkStatus: 'Starea rețelei dispozitivului',
  deviceNotConnectedToNetworkYet: 'Dispozitivul nu este încă conectat la o rețea',
  deviceOnlySupports24GhzWifi: 'Acest dispozitiv acceptă doar Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Scrie parola Wi-Fi',
  exitWifiConfigurationConfirm:
    'Dacă ieși din configurarea Wi-Fi, nu vei putea folosi funcțiile online. Sigur vrei să ieși?',
  failedToConnectToWifiTips:
    'Conectarea la Wi-Fi a eșuat:\n1. Verifică dacă dispozitivul nu este prea departe de hotspotul Wi-Fi\n2. Verifică dacă routerul nu a atins limita de dispozitive\n3. Verifică dacă routerul nu blochează dispozitivul\n4. Verifică dacă dispozitivul primește destul curent\n5. Încearcă să actualizezi dispozitivul la ultima versiune\n6. Încearcă să repornești dispozitivul\n7. Încearcă să configurezi din nou rețeaua',
  later: 'Mai târziu',
  notConnected: 'Neconectat',
  notSignedInCloudControlUnavailable:
    'Nu ești conectat la cont. Controlul prin cloud și asistenți vocali nu este disponibil.',
  notSignedInLocalControlOnly:
    'Nu ești conectat la cont. După configurare, dispozitivul poate fi controlat doar în rețeaua locală, nu prin cloud sau cu un asistent vocal.',
  reconfigure: 'Reconfigurează',
  setWifi: 'Setează Wi-Fi',
  setUpOverBluetooth: 'Configurează prin Bluetooth',
  setUpOverHotspot: 'Configurează prin hotspotul lui',
  successfullyConnectedToWifi: (ssid) => `Conectat la Wi-Fi: ${ssid}`,
  useBluetooth: 'Prin Bluetooth',
  useHotspot: 'Prin hotspot',
  wifiConfiguration: 'Configurare Wi-Fi',
  wifiConnected: 'Wi-Fi conectat',
  wifiConnectionFailed: 'Conectarea la Wi-Fi a eșuat',
  wifiNotConnected: 'Wi-Fi neconectat',
  wifiNotJoinedHint: 'Verifică parola și dacă routerul este aproape, apoi încearcă din nou.',
  wifiNetwork: 'Rețea Wi-Fi',
};
