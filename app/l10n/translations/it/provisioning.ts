import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Tieni premuto il pulsante “AP/STA” del dispositivo per più di 5 secondi, finché la spia verde lampeggia. Il dispositivo è pronto per la configurazione via Bluetooth.',
  apStaShortPressApMode:
    'Premi brevemente il pulsante “AP/STA” del dispositivo. Quando la spia blu è accesa, il dispositivo è pronto per la configurazione tramite il suo hotspot.',
  chooseWifi: 'A quale Wi-Fi deve connettersi?',
  cloudConnection: 'Connessione al cloud',
  cloudConnectionAvailable: 'La connessione al cloud è disponibile',
  cloudConnectionLostTips:
    'Connessione al cloud persa:\n1. Controlla che la rete funzioni\n2. Avvicina il dispositivo al router\n3. Aggiorna il dispositivo all’ultima versione\n4. Riavvia il dispositivo\n5. Configura di nuovo il suo Wi-Fi',
  configureToCurrentNetwork: 'Connetti alla rete attuale:',
  connected: 'Connesso',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Connetti il Wi-Fi del telefono all’hotspot “${ssidPrefix}_xxx” del dispositivo (password: ${password}), poi torna a “Corvalo”.`,
  connectToDeviceHotspot: 'Connettiti all’hotspot',
  connectToHotspotFirst: 'Prima connettiti all’hotspot del dispositivo.',
  controllerNotBoundToAccount:
    'Il controller non è associato al tuo account. Per usarlo dal cloud o con un assistente vocale, configura di nuovo il suo Wi-Fi.',
  deviceConnectedToCloud: 'Il dispositivo è connesso al cloud',
  deviceNetworkStatus: 'Stato della rete del dispositivo',
  deviceNotConnectedToNetworkYet: 'Il dispositivo non è ancora connesso a una rete',
  deviceOnlySupports24GhzWifi: 'Questo dispositivo supporta solo il Wi-Fi a 2,4 GHz.',
  enterWifiPassword: 'Inserisci la password del Wi-Fi',
  exitWifiConfigurationConfirm: 'Senza Wi-Fi non potrai usare le funzioni online. Uscire comunque?',
  failedToConnectToWifiTips:
    'Connessione al Wi-Fi non riuscita:\n1. Avvicina il dispositivo al router\n2. Controlla che il router accetti altri dispositivi\n3. Controlla che il router non blocchi il dispositivo\n4. Controlla che il dispositivo sia alimentato bene\n5. Aggiorna il dispositivo all’ultima versione\n6. Riavvia il dispositivo\n7. Configura di nuovo il suo Wi-Fi',
  later: 'Più tardi',
  notConnected: 'Non connesso',
  notSignedInCloudControlUnavailable:
    'Non hai effettuato l’accesso. Cloud e assistenti vocali non sono disponibili.',
  notSignedInLocalControlOnly:
    'Non hai effettuato l’accesso. Dopo la configurazione il dispositivo si potrà controllare solo dalla tua rete, non dal cloud né con un assistente vocale.',
  reconfigure: 'Riconfigura',
  setWifi: 'Imposta Wi-Fi',
  setUpOverBluetooth: 'Configura via Bluetooth',
  setUpOverHotspot: 'Configura tramite hotspot',
  successfullyConnectedToWifi: (ssid) => `Connesso al Wi-Fi: ${ssid}`,
  useBluetooth: 'Usa Bluetooth',
  useHotspot: 'Usa hotspot',
  wifiConfiguration: 'Configurazione Wi-Fi',
  wifiConnected: 'Wi-Fi connesso',
  wifiConnectionFailed: 'Connessione Wi-Fi non riuscita',
  wifiNotConnected: 'Wi-Fi non connesso',
  wifiNotJoinedHint: 'Controlla la password e che il router sia vicino, poi riprova.',
  wifiNetwork: 'Rete Wi-Fi',
};
