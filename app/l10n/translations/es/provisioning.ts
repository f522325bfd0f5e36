/*
 * Spanish wording for getting a device onto Wi-Fi, either over Bluetooth or through the device's
 * own access point. Most entries are fixed strings; the two hotspot instructions are functions
 * that place the network prefix and password in the text. The app name is written out in several
 * sentences instead of being passed in, so a new name has to be changed here as well as in the
 * shell texts.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Mantén pulsado el botón “AP/STA” del dispositivo más de 5 segundos, hasta que el indicador verde parpadee: el dispositivo está listo para configurar la red (por Bluetooth).',
  apStaShortPressApMode:
    'Pulsa brevemente el botón “AP/STA” del dispositivo. Cuando se encienda el indicador azul, el dispositivo está listo para configurar la red (por AP).',
  chooseWifi: 'Elige su red Wi-Fi',
  configureToCurrentNetwork: 'Conectar a la red actual:',
  // For the case where the app runs on a computer: that machine has to join the hotspot, and the
  // text promises that the steps go on by themselves. A prefix of "Lamp" reads “Lamp_xxx”, where
  // the fixed _xxx stands for an ending that differs by device.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Por Bluetooth es más fácil. Si no, conecta el equipo en el que funciona Corvalo a la red Wi-Fi “${ssidPrefix}_xxx” (la contraseña es ${password}). Luego, aquí se sigue sin hacer nada más.`,
  connected: 'Conectado',
  // The phone variant takes the same two values but ends differently: the user leaves the app to
  // change Wi-Fi, so the sentence has to send them back to it.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conecta el Wi-Fi de tu teléfono al punto de acceso del dispositivo, “${ssidPrefix}_xxx” (la contraseña es ${password}), y vuelve a “Corvalo”.`,
  connectToDeviceHotspot: 'Conéctate al punto de acceso del dispositivo',
  connectToHotspotFirst: 'Conéctate primero al punto de acceso del dispositivo.',
  deviceNetworkStatus: 'Estado de la red del dispositivo',
  deviceOnlySupports24GhzWifi: 'Este dispositivo solo admite Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Escribe la contraseña del Wi-Fi',
  exitWifiConfigurationConfirm:
    'Si sales de la configuración del Wi-Fi, no podrás usar las funciones en línea. ¿Seguro que quieres salir?',
  hotspotWithoutCable:
    'Si ese equipo no tiene cable de red, abre Corvalo en el propio equipo para este paso.',
  later: 'Más tarde',
  notConnected: 'No conectado',
  notSignedInLocalControlOnly:
    'No has iniciado sesión. Después de configurarlo, el dispositivo solo se podrá controlar desde la red local, no por la nube ni con un asistente de voz',
  reconfigure: 'Reconfigurar',
  setWifi: 'Configurar Wi-Fi',
  setUpOverBluetooth: 'Configurar por Bluetooth',
  setUpOverHotspot: 'Configurar por su punto de acceso',
  useBluetooth: 'Usar Bluetooth',
  useHotspot: 'Sin Bluetooth',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Configurar Wi-Fi',
  wifiConnectionFailed: 'La conexión Wi-Fi ha fallado',
  wifiNotJoinedHint: 'Comprueba la contraseña y que el router está cerca, e inténtalo de nuevo.',
  wifiNetwork: 'Red Wi-Fi',
};
