/*
 * Holds the Hungarian wording for lights in use: how each is connected, why one can't be reached
 * or refuses, and the labels of the control page. Many failures come as a function for the
 * headline with the light's name and a separate hint on what to do. Two of the strings, the cloud
 * and Wi-Fi tips, are numbered lists joined by newline characters, so whatever displays them must
 * keep line breaks or the steps run together.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: 'Vissza a kezdőlapra',
  backward: 'Hátra',
  blue: 'Kék',
  // Here the name is the subject and needs no ending; the hint below explains that a secret key
  // has to be supplied by whoever runs the app's machine.
  cantJoinMesh: (name) => `${name} nem tud csatlakozni a mesh-hálózatodhoz`,
  cantJoinMeshHint:
    'Az alkalmazás gépének kezelője adja meg azt a titkos kulcsot, amelyet a gyártó az új lámpákhoz ad ki.',
  cloudConnection: 'Felhőkapcsolat',
  cloudConnectionAvailable: 'A felhőkapcsolat elérhető',
  cloudConnectionLostTips:
    'Megszakadt a felhőkapcsolat:\n1. Nézd meg, hogy működik-e a hálózat\n2. Tedd az eszközt közelebb a routerhez\n3. Frissítsd az eszközt a legújabb verzióra\n4. Indítsd újra az eszközt\n5. Állítsd be újra a hálózatát',
  connectedOverBluetooth: 'Bluetoothon csatlakozva',
  connectedOverInternet: 'Interneten csatlakozva',
  connectedOverMesh: 'Mesh-hálózaton csatlakozva',
  connectedOverWifi: 'Wi-Fin csatlakozva',
  controllerNotBoundToAccount:
    'A vezérlő nincs a fiókodhoz rendelve. Ha felhőn vagy hangalapú asszisztenssel vezérelnéd, állítsd be újra a hálózatát.',
  creative: 'Stúdió',
  deviceConnectedToCloud: 'Az eszköz csatlakozott a felhőhöz',
  deviceInUse: (name) => `${name} használatban van`,
  // Unlike the other hints around it, this one is a function, because it names the phone that
  // currently holds the light. That name follows a colon and so stays unchanged.
  deviceInUseHint: (phone) =>
    `Most egy másik telefon használja: ${phone}. Amint felszabadul, a tiéd.`,
  deviceIsUpdating: (name) => `${name} új firmware-t kap`,
  deviceIsUpdatingHint: 'Ez néhány percig tart. Amint kész, használhatod.',
  deviceNotConnectedToNetworkYet: 'Az eszköz még nincs hálózaton',
  deviceNotGenuine: (name) => `${name} nem tudta igazolni, hogy eredeti`,
  deviceNotGenuineHint: 'Kapcsold ki, majd be, és próbáld újra.',
  deviceRefuses: (name) => `${name} elutasítja a kapcsolatot`,
  // The noun stays singular after the number, so 1 and 4 share this template: "4 eszköz
  // lecsatlakozott".
  devicesDisconnected: (count) => `${count} eszköz lecsatlakozott`,
  deviceUnreachable: (name) => `${name} nem válaszol`,
  deviceUnreachableHint: 'Nézd meg, hogy van-e árama és elég közel van-e, majd próbáld újra.',
  doYouWantToDisconnect: 'Bontod a kapcsolatot?',
  editColor: 'Szín szerkesztése',
  failedToConnectToWifiTips:
    'Nem sikerült csatlakozni a Wi-Fi-hez:\n1. Tedd az eszközt közelebb a routerhez\n2. Nézd meg, hogy a router fogad-e még új eszközt\n3. Nézd meg, hogy a router nem tiltja-e az eszközt\n4. Nézd meg, hogy az eszköz elég áramot kap-e\n5. Frissítsd az eszközt a legújabb verzióra\n6. Indítsd újra az eszközt\n7. Állítsd be újra a hálózatát',
  favorites: 'Kedvencek',
  green: 'Zöld',
  // Joins two finished texts and translates neither, so the caller passes the label already in
  // Hungarian; "Szín" and "Kék" give "Szín: Kék".
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Mátrix',
  motor: 'Motor',
  newVersion: 'Új verzió',
  notSignedInCloudControlUnavailable:
    'Nem vagy bejelentkezve. A felhő és a hangalapú asszisztens nem érhető el.',
  playlist: 'Lejátszási lista',
  powerOffRebootAndRetry: 'Kapcsold ki az eszközt, majd be, és próbáld újra.',
  red: 'Piros',
  // The network name is shown exactly as passed, after a colon, since a Hungarian ending attached
  // to it could be taken for part of the name.
  successfullyConnectedToWifi: (ssid) => `Csatlakozva ehhez a Wi-Fi-hez: ${ssid}`,
  tutorial: 'Útmutató',
  white: 'Fehér',
  wifiConnected: 'Wi-Fi csatlakozva',
  wifiNotConnected: 'Wi-Fi nincs csatlakozva',
};
