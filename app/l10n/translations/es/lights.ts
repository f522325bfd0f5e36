/*
 * Provides the Spanish wording for a light's page: the kind of connection, the reasons it may
 * fail, and the names of the controls. A function puts the light's name into a short title, and
 * the Hint entry of the same name carries the advice. Cloud and Wi-Fi trouble get longer texts
 * that hold their numbered steps in one string, separated by line breaks, so the view has to keep
 * those breaks for the steps to stay apart.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: 'Volver al inicio',
  backward: 'Hacia atrás',
  blue: 'Azul',
  // Made for the moment when the mesh refuses a light; its hint speaks to whoever runs the app's
  // program, not to the user of the light.
  cantJoinMesh: (name) => `${name} no puede unirse a tu red Mesh`,
  cantJoinMeshHint:
    'Quien administra el programa de esta app tiene que configurar el secreto que el fabricante da para las luces nuevas.',
  cloudConnection: 'Conexión a la nube',
  cloudConnectionAvailable: 'La conexión a la nube está disponible',
  cloudConnectionLostTips:
    'Se ha perdido la conexión con la nube:\n1. Comprueba que la red funciona\n2. Comprueba que el dispositivo no está demasiado lejos del punto de acceso Wi-Fi\n3. Prueba a actualizar el dispositivo a la última versión\n4. Prueba a reiniciar el dispositivo\n5. Prueba a configurar la red de nuevo',
  connectedOverBluetooth: 'Conectado por Bluetooth',
  connectedOverInternet: 'Conectado por internet',
  connectedOverMesh: 'Conectado por la red Mesh',
  connectedOverWifi: 'Conectado por Wi-Fi',
  controllerNotBoundToAccount:
    'El controlador no está vinculado a tu cuenta. Para controlarlo por la nube o con un asistente de voz, configura su red de nuevo',
  creative: 'Crear',
  deviceConnectedToCloud: 'El dispositivo se ha conectado a la nube',
  deviceInUse: (name) => `${name} está en uso`,
  // Expects the name of the other phone, although the title deviceInUse takes the name of the
  // light.
  deviceInUseHint: (phone) =>
    `Ahora lo usa otro teléfono: ${phone}. Podrás usarlo en cuanto quede libre.`,
  // Concerns an update in progress, so its hint asks the user to wait, unlike deviceInUseHint,
  // where another phone must let go first.
  deviceIsUpdating: (name) => `${name} está actualizando su firmware`,
  deviceIsUpdatingHint: 'Tarda unos minutos. Podrás usarlo en cuanto termine.',
  deviceNotConnectedToNetworkYet: 'El dispositivo aún no está conectado a ninguna red',
  // Says that the check of origin did not succeed, not that the light is a copy, so the hint
  // suggests a restart and another try.
  deviceNotGenuine: (name) => `${name} no pudo demostrar que es original`,
  deviceNotGenuineHint: 'Apágalo, enciéndelo e inténtalo de nuevo.',
  deviceRefuses: (name) => `${name} rechaza la conexión`,
  // Placing the number after the colon avoids choosing between «dispositivo» and «dispositivos».
  devicesDisconnected: (count) => `Sin conexión: ${count}`,
  // For a light that stays silent; one that answers and declines has deviceRefuses.
  deviceUnreachable: (name) => `${name} no responde`,
  deviceUnreachableHint: 'Comprueba que tiene corriente y está cerca, e inténtalo de nuevo.',
  doYouWantToDisconnect: '¿Quieres desconectarte?',
  editColor: 'Editar color',
  failedToConnectToWifiTips:
    'No se pudo conectar al Wi-Fi:\n1. Comprueba que el dispositivo no está demasiado lejos del punto de acceso Wi-Fi\n2. Comprueba que el router no ha llegado a su límite de dispositivos\n3. Comprueba que el router no bloquea el dispositivo\n4. Comprueba que el dispositivo recibe suficiente corriente\n5. Prueba a actualizar el dispositivo a la última versión\n6. Prueba a reiniciar el dispositivo\n7. Prueba a configurar la red de nuevo',
  favorites: 'Favoritos',
  green: 'Verde',
  // Order matters, since label and value are separate arguments: «Rojo» and 128 give «Rojo: 128».
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matriz',
  motor: 'Motor',
  newVersion: 'Nueva versión',
  notSignedInCloudControlUnavailable:
    'No has iniciado sesión. No puedes usar la nube ni los asistentes de voz',
  playlist: 'Lista',
  powerOffRebootAndRetry: 'Apaga el dispositivo, enciéndelo e inténtalo de nuevo.',
  red: 'Rojo',
  // The network name closes the sentence without quotes or a full stop, so nothing next to it can
  // be taken for part of it.
  successfullyConnectedToWifi: (ssid) => `Conectado a la red Wi-Fi: ${ssid}`,
  tutorial: 'Tutorial',
  white: 'Blanco',
  wifiConnected: 'Wi-Fi conectado',
  wifiNotConnected: 'Wi-Fi no conectado',
};
