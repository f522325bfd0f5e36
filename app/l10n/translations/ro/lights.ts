/*
 * Romanian texts for a light's connections, errors, colours and cloud state. Many come in pairs,
 * where a function names the light and says what happened, and a matching hint says what to do
 * next; the hint is mostly fixed, but deviceInUseHint takes the phone. The two long tips hold
 * numbered steps in a single string, separated by \n.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: 'Înapoi la început',
  backward: 'Înapoi',
  blue: 'Albastru',
  // The name opens the sentence, while the matching hint speaks of new lights in general and needs
  // no argument.
  cantJoinMesh: (name) => `${name} nu poate intra în rețeaua ta Mesh`,
  cantJoinMeshHint:
    'Cine administrează programul acestei aplicații trebuie să configureze secretul pe care producătorul îl dă pentru luminile noi.',
  cloudConnection: 'Conexiune la cloud',
  cloudConnectionAvailable: 'Conexiunea la cloud este disponibilă',
  cloudConnectionLostTips:
    'Conexiunea la cloud s-a pierdut:\n1. Verifică dacă rețeaua funcționează\n2. Verifică dacă dispozitivul nu este prea departe de hotspotul Wi-Fi\n3. Încearcă să actualizezi dispozitivul la ultima versiune\n4. Încearcă să repornești dispozitivul\n5. Încearcă să configurezi din nou rețeaua',
  connectedOverBluetooth: 'Conectat prin Bluetooth',
  connectedOverInternet: 'Conectat prin internet',
  connectedOverMesh: 'Conectat prin rețeaua Mesh',
  connectedOverWifi: 'Conectat prin Wi-Fi',
  controllerNotBoundToAccount:
    'Controlerul nu este asociat cu contul tău. Ca să îl controlezi prin cloud sau cu un asistent vocal, configurează-i din nou rețeaua.',
  creative: 'Creativ',
  deviceConnectedToCloud: 'Dispozitivul s-a conectat la cloud',
  deviceInUse: (name) => `${name} este în uz`,
  // Expects the phone that is using the light now, not the light already named by deviceInUse. The
  // phone comes after a colon and is followed by a full stop, so the value should bring no closing
  // punctuation of its own.
  deviceInUseHint: (phone) =>
    `Acum îl folosește alt telefon: ${phone}. Îl primești imediat ce se eliberează.`,
  deviceIsUpdating: (name) => `${name} primește un firmware nou`,
  deviceIsUpdatingHint: 'Durează câteva minute. Îl primești imediat ce e gata.',
  deviceNotConnectedToNetworkYet: 'Dispozitivul nu este încă conectat la o rețea',
  deviceNotGenuine: (name) => `${name} nu a putut dovedi că este original`,
  deviceNotGenuineHint: 'Oprește-l, pornește-l și încearcă din nou.',
  deviceRefuses: (name) => `${name} refuză conectarea`,
  // No plural selector is needed, as the count ends the line: "Deconectate: 1" and "Deconectate:
  // 20" are both correct.
  devicesDisconnected: (count) => `Deconectate: ${count}`,
  // Says only that the light gives no answer; the possible causes, power and distance, are left to
  // deviceUnreachableHint.
  deviceUnreachable: (name) => `${name} nu răspunde`,
  deviceUnreachableHint: 'Verifică dacă are curent și e destul de aproape, apoi încearcă din nou.',
  doYouWantToDisconnect: 'Vrei să te deconectezi?',
  editColor: 'Editează culoarea',
  failedToConnectToWifiTips:
    'Conectarea la Wi-Fi a eșuat:\n1. Verifică dacă dispozitivul nu este prea departe de hotspotul Wi-Fi\n2. Verifică dacă routerul nu a atins limita de dispozitive\n3. Verifică dacă routerul nu blochează dispozitivul\n4. Verifică dacă dispozitivul primește destul curent\n5. Încearcă să actualizezi dispozitivul la ultima versiune\n6. Încearcă să repornești dispozitivul\n7. Încearcă să configurezi din nou rețeaua',
  favorites: 'Favorite',
  green: 'Verde',
  // The arguments are positional, so their order matters: "Roșu" and 40 give "Roșu: 40", and
  // swapped they would give "40: Roșu".
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matrice',
  motor: 'Motor',
  newVersion: 'Versiune nouă',
  notSignedInCloudControlUnavailable:
    'Nu ești conectat la cont. Controlul prin cloud și asistenți vocali nu este disponibil.',
  playlist: 'Listă',
  powerOffRebootAndRetry: 'Oprește dispozitivul, pornește-l și încearcă din nou.',
  red: 'Roșu',
  // The network name goes last and unquoted, exactly as passed in.
  successfullyConnectedToWifi: (ssid) => `Conectat la Wi-Fi: ${ssid}`,
  tutorial: 'Tutorial',
  white: 'Alb',
  wifiConnected: 'Wi-Fi conectat',
  wifiNotConnected: 'Wi-Fi neconectat',
};
