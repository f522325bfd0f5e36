import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Mantén pulsado el botón “AP/STA” del dispositivo más de 5 segundos, hasta que el indicador verde parpadee: el dispositivo está listo para configurar la red (por Bluetooth).',
  apStaShortPressApMode:
    'Pulsa brevemente el botón “AP/STA” del dispositivo. Cuando se encienda el indicador azul, el dispositivo está listo para configurar la red (por AP).',
  chooseWifi: 'Elige su red Wi-Fi',
  cloudConnection: 'Conexión a la nube',
  cloudConnectionAvailable: 'La conexión a la nube está disponible',
  cloudConnectionLostTips:
    'Se ha perdido la conexión con la nube:\n1. Comprueba que la red funciona\n2. Comprueba que el dispositivo no está demasiado lejos del punto de acceso Wi-Fi\n3. Prueba a actualizar el dispositivo a la última versión\n4. Prueba a reiniciar el dispositivo\n5. Prueba a configurar la red de nuevo',
  configureToCurrentNetwork: 'Conectar a la red actual:',
  connected: 'Conectado',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conecta el Wi-Fi de tu teléfono al punto de acceso del dispositivo, “${ssidPrefix}_xxx” (la contraseña es ${password}), y vuelve a “Corvalo”.`,
  connectToDeviceHotspot: 'Conéctate al punto de acceso del dispositivo',
  connectToHotspotFirst: 'Conéctate primero al punto de acceso del dispositivo.',
  controllerNotBoundToAccount:
    'El controlador no está vinculado a tu cuenta. Para controlarlo por la nube o con un asistente de voz, configura su red de nuevo',
  deviceConnectedToCloud: 'El dispositivo se ha conectado a la nube',
  deviceNetworkStatus: 'Estado de la red del dispositivo',
  deviceNotConnectedToNetworkYet: 'El dispositivo aún no está conectado a ninguna red',
  deviceOnlySupports24GhzWifi: 'Este dispositivo solo admite Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Escribe la contraseña del Wi-Fi',
  exitWifiConfigurationConfirm:
    'Si sales de la configuración del Wi-Fi, no podrás usar las funciones en línea. ¿Seguro que quieres salir?',
  failedToConnectToWifiTips:
    'No se pudo conectar al Wi-Fi:\n1. Comprueba que el dispositivo no está demasiado lejos del punto de acceso Wi-Fi\n2. Comprueba que el router no ha llegado a su límite de dispositivos\n3. Comprueba que el router no bloquea el dispositivo\n4. Comprueba que el dispositivo recibe suficiente corriente\n5. Prueba a actualizar el dispositivo a la última versión\n6. Prueba a reiniciar el dispositivo\n7. Prueba a configurar la red de nuevo',
  later: 'Más tarde',
  notConnected: 'No conectado',
  notSignedInCloudControlUnavailable:
    'No has iniciado sesión. No puedes usar la nube ni los asistentes de voz',
  notSignedInLocalControlOnly:
    'No has iniciado sesión. Después de configurarlo, el dispositivo solo se podrá controlar desde la red local, no por la nube ni con un asistente de voz',
  reconfigure: 'Reconfigurar',
  setWifi: 'Configurar Wi-Fi',
  setUpOverBluetooth: 'Configurar por Bluetooth',
  setUpOverHotspot: 'Configurar por su punto de acceso',
  successfullyConnectedToWifi: (ssid) => `Conectado a la red Wi-Fi: ${ssid}`,
  useBluetooth: 'Usar Bluetooth',
  useHotspot: 'Sin Bluetooth',
  wifiConfiguration: 'Configurar Wi-Fi',
  wifiConnected: 'Wi-Fi conectado',
  wifiConnectionFailed: 'La conexión Wi-Fi ha fallado',
  wifiNotConnected: 'Wi-Fi no conectado',
  wifiNotJoinedHint: 'Comprueba la contraseña y que el router está cerca, e inténtalo de nuevo.',
  wifiNetwork: 'Red Wi-Fi',
};
