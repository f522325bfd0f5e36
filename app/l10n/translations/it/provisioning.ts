/*
 * Contains the Italian texts for connecting a device to Wi-Fi, over Bluetooth or through the
 * device's hotspot. A long press on the device's button leads to the first route and a short press
 * to the second, with a green or blue light as confirmation. The hotspot instructions come in a
 * computer and a phone version, both built from a network prefix and a password.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * The two press texts pair a button action with a light colour, so swapping them would put the
 * user in the wrong mode for the chosen route.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Tieni premuto il pulsante “AP/STA” del dispositivo per più di 5 secondi, finché la spia verde lampeggia. Il dispositivo è pronto per la configurazione via Bluetooth.',
  apStaShortPressApMode:
    'Premi brevemente il pulsante “AP/STA” del dispositivo. Quando la spia blu è accesa, il dispositivo è pronto per la configurazione tramite il suo hotspot.',
  chooseWifi: 'A quale Wi-Fi deve connettersi?',
  configureToCurrentNetwork: 'Connetti alla rete attuale:',
  // Mentions Bluetooth first as the easier way. The text appends "_xxx" to the prefix, so "LAMP"
  // becomes "LAMP_xxx"; the real ending differs from what is shown, and the user looks for the
  // matching start.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Via Bluetooth è più facile. Altrimenti connetti il computer su cui gira Corvalo al Wi-Fi “${ssidPrefix}_xxx” (password: ${password}). Poi qui si va avanti da soli.`,
  connected: 'Connesso',
  // Uses the same two fields as the computer version, but the user has to come back to the app
  // after changing the phone's Wi-Fi.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Connetti il Wi-Fi del telefono all’hotspot “${ssidPrefix}_xxx” del dispositivo (password: ${password}), poi torna a “Corvalo”.`,
  connectToDeviceHotspot: 'Connettiti all’hotspot',
  connectToHotspotFirst: 'Prima connettiti all’hotspot del dispositivo.',
  deviceNetworkStatus: 'Stato della rete del dispositivo',
  deviceOnlySupports24GhzWifi: 'Questo dispositivo supporta solo il Wi-Fi a 2,4 GHz.',
  enterWifiPassword: 'Inserisci la password del Wi-Fi',
  exitWifiConfigurationConfirm: 'Senza Wi-Fi non potrai usare le funzioni online. Uscire comunque?',
  hotspotWithoutCable:
    'Se quel computer non ha un cavo di rete, per questo passaggio apri Corvalo sul computer stesso.',
  later: 'Più tardi',
  notConnected: 'Non connesso',
  notSignedInLocalControlOnly:
    'Non hai effettuato l’accesso. Dopo la configurazione il dispositivo si potrà controllare solo dalla tua rete, non dal cloud né con un assistente vocale.',
  reconfigure: 'Riconfigura',
  setWifi: 'Imposta Wi-Fi',
  setUpOverBluetooth: 'Configura via Bluetooth',
  setUpOverHotspot: 'Configura tramite hotspot',
  useBluetooth: 'Usa Bluetooth',
  useHotspot: 'Usa hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Configurazione Wi-Fi',
  wifiConnectionFailed: 'Connessione Wi-Fi non riuscita',
  wifiNotJoinedHint: 'Controlla la password e che il router sia vicino, poi riprova.',
  wifiNetwork: 'Rete Wi-Fi',
};
