/*
 * Supplies the Italian texts for a light's connection and why it may fail, its cloud and Wi-Fi
 * state, and basic colour names. The reasons for a failed connection are functions taking the
 * device name, mostly with a fixed hint beside them that says what to do. The longer
 * troubleshooting lists are single strings with line breaks inside, so whatever displays them must
 * keep those breaks for the steps to appear on separate lines.
 */
import type { lights as english } from '../../en/lights';

/**
 * Declared with the English table's type, so renaming a key there makes the old name here a
 * compile error instead of a silently unused text.
 */
export const lights: Partial<typeof english> = {
  backToHomePage: 'Torna alla Home',
  backward: 'Indietro',
  blue: 'Blu',
  // The matching hint concerns a secret that must be entered on the computer, so repeating the
  // attempt does not help by itself.
  cantJoinMesh: (name) => `${name} non può entrare nella tua rete mesh`,
  cantJoinMeshHint:
    'Chi gestisce il computer di questa app deve inserire il segreto che il produttore fornisce per le luci nuove.',
  cloudConnection: 'Connessione al cloud',
  cloudConnectionAvailable: 'La connessione al cloud è disponibile',
  cloudConnectionLostTips:
    'Connessione al cloud persa:\n1. Controlla che la rete funzioni\n2. Avvicina il dispositivo al router\n3. Aggiorna il dispositivo all’ultima versione\n4. Riavvia il dispositivo\n5. Configura di nuovo il suo Wi-Fi',
  connectedOverBluetooth: 'Connesso via Bluetooth',
  connectedOverInternet: 'Connesso via Internet',
  connectedOverMesh: 'Connesso via rete mesh',
  connectedOverWifi: 'Connesso via Wi-Fi',
  controllerNotBoundToAccount:
    'Il controller non è associato al tuo account. Per usarlo dal cloud o con un assistente vocale, configura di nuovo il suo Wi-Fi.',
  creative: 'Creatività',
  deviceConnectedToCloud: 'Il dispositivo è connesso al cloud',
  // Heading for a light held by another phone; deviceInUseHint names that phone.
  deviceInUse: (name) => `${name} è in uso`,
  // The phone stands after a colon, which lets any label fit without an article.
  deviceInUseHint: (phone) =>
    `Lo sta usando un altro telefono: ${phone}. Sarà tuo appena è libero.`,
  // A temporary state like deviceInUse, and its hint also asks the user to wait rather than to
  // act.
  deviceIsUpdating: (name) => `${name} sta ricevendo un nuovo firmware`,
  deviceIsUpdatingHint: 'Ci vuole qualche minuto. Sarà tuo appena ha finito.',
  deviceNotConnectedToNetworkYet: 'Il dispositivo non è ancora connesso a una rete',
  // Says the device could not prove it is original; the hint suggests a power cycle and another
  // try, so this is not worded as final.
  deviceNotGenuine: (name) => `${name} non ha potuto dimostrare di essere originale`,
  deviceNotGenuineHint: 'Spegnilo, riaccendilo e riprova.',
  // The device answered but declined, unlike deviceUnreachable, where there was no answer. This
  // table has no hint for it.
  deviceRefuses: (name) => `${name} rifiuta la connessione`,
  // Placing the count after a colon avoids a singular form: 1 reads "Non connessi: 1" and 4 reads
  // "Non connessi: 4".
  devicesDisconnected: (count) => `Non connessi: ${count}`,
  deviceUnreachable: (name) => `${name} non risponde`,
  deviceUnreachableHint: 'Controlla che sia alimentato e abbastanza vicino, poi riprova.',
  doYouWantToDisconnect: 'Vuoi disconnetterti?',
  editColor: 'Modifica colore',
  failedToConnectToWifiTips:
    'Connessione al Wi-Fi non riuscita:\n1. Avvicina il dispositivo al router\n2. Controlla che il router accetti altri dispositivi\n3. Controlla che il router non blocchi il dispositivo\n4. Controlla che il dispositivo sia alimentato bene\n5. Aggiorna il dispositivo all’ultima versione\n6. Riavvia il dispositivo\n7. Configura di nuovo il suo Wi-Fi',
  favorites: 'Preferiti',
  green: 'Verde',
  // Takes two separate arguments, label first; "Wi-Fi" and "Casa" give "Wi-Fi: Casa".
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matrice',
  motor: 'Motore',
  newVersion: 'Nuova versione',
  notSignedInCloudControlUnavailable:
    'Non hai effettuato l’accesso. Cloud e assistenti vocali non sono disponibili.',
  playlist: 'Playlist',
  powerOffRebootAndRetry: 'Spegni il dispositivo, riaccendilo e riprova.',
  red: 'Rosso',
  // The network name is shown exactly as passed; an empty one would leave nothing after the colon.
  successfullyConnectedToWifi: (ssid) => `Connesso al Wi-Fi: ${ssid}`,
  tutorial: 'Guida',
  white: 'Bianco',
  wifiConnected: 'Wi-Fi connesso',
  wifiNotConnected: 'Wi-Fi non connesso',
};
