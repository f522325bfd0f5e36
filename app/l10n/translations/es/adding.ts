/*
 * Supplies the Spanish wording for finding a light, adding it, proving possession of it, setting
 * its colors and resetting its password. Progress, success and failure are separate entries, and
 * the caller shows the one that matches the current step. Texts about a named device, a count or a
 * waiting time are functions that return a finished sentence. Advice about searching exists once
 * for a phone and once for the computer the app runs on, so the choice depends on which of them
 * does the searching.
 */
import type { adding as english } from '../../en/adding';

/**
 * The annotation rejects a key that the English table lacks, yet accepts the absence of one, so a
 * lookup may yield undefined.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Añadiendo dispositivo…',
  addLight: (name) => `Añadir ${name}`,
  allGroupDevicesOffline: 'Ningún dispositivo del grupo está conectado',
  btController: 'Controlador BT',
  channelsOfPixelHint:
    'Si los colores recorren la tira en lugar de verse uno solo, elige el otro número.',
  colorOrderHint:
    'Tu luz muestra un color tras otro. Di cuál ves y todos sus colores serán correctos.',
  configurationComplete: 'Configuración completada',
  configurationFailed: '¡La configuración ha fallado!',
  configureTheDevice: 'Configura el dispositivo',
  configuring: 'Configurando…',
  // The name goes straight after the preposition, so it should be a bare name without an article.
  connectingToDevice: (deviceName) => `Conectando con ${deviceName}…`,
  connectionFailed: '¡La conexión ha fallado!',
  connectTheDevice: 'Conecta el dispositivo',
  deviceAddedSuccessfully: 'Se ha añadido el dispositivo. ¡Pruébalo!',
  deviceAlreadyRestarted: 'El dispositivo ya se ha reiniciado',
  deviceCategory: 'Tipo de dispositivo',
  deviceConnected: 'Dispositivo conectado',
  deviceModelNotSupportedYet: '¡Este modelo aún no es compatible!',
  // Gives the same sentence as the entry of that name in the main Spanish table; a change to one
  // does not reach the other.
  deviceNameNotFound: (name) => `Dispositivo ${name} no encontrado`,
  deviceNotFoundEnsureRestarted:
    'No se ha encontrado el dispositivo. ¡Comprueba que se haya reiniciado!',
  devicePasswordHint: 'Escribe su contraseña para controlarlo.',
  ledKit: 'Kit de LED',
  // «Se ha añadido» does not change with the name, so the masculine form serves whatever the light
  // is called.
  lightAdded: (name) => `Se ha añadido ${name}`,
  lightTypeHint:
    'Mira las letras de tu tira. D o DIN: tiene píxeles, cada uno con su propio color. R, G, B o W: se ilumina toda igual.',
  manually: 'Manualmente',
  modelNameHint: 'El nombre está en la etiqueta del controlador.',
  newDevicePasswordHint: 'Quien quiera controlar esta luz tendrá que escribir estas cuatro cifras.',
  noDevicesNearComputerHint:
    'Enciende el controlador cerca del equipo en el que funciona Corvalo y busca de nuevo.',
  noNearbyDevicesFound: 'No hay dispositivos cerca',
  noNearbyDevicesHint: 'Enciende el controlador, acerca el teléfono y busca de nuevo.',
  passwordNeedsBluetooth: 'Su contraseña solo se puede cambiar por Bluetooth.',
  passwordResetTimedOut: 'Se acabó el tiempo para restablecer la contraseña. ¡Inténtalo de nuevo!',
  pressAndHoldPowerButtonToResetPassword:
    'Para restablecer la contraseña, mantén pulsado el botón de encendido 3 segundos, hasta que el indicador deje de parpadear y quede fijo.',
  // Worded for several devices, as «¿Quitar los 3 dispositivos seleccionados?»; a single one has
  // its own text in removeThisDevice.
  removeSelectedDevices: (count) => `¿Quitar los ${count} dispositivos seleccionados?`,
  removeThisDevice: '¿Quitar este dispositivo?',
  searchAgain: 'Buscar otra vez',
  searchComplete: '¡Búsqueda terminada!',
  searchingHint: 'Tus luces necesitan corriente. Ten el teléfono cerca de ellas.',
  searchingNearComputerHint:
    'Tus luces necesitan corriente y estar cerca del equipo en el que funciona Corvalo.',
  // The name sits directly after the verb; searchingNearbyDevices is the wording when no
  // particular device is sought.
  searchingName: (name) => `Buscando ${name}…`,
  searchingNearbyDevices: 'Buscando dispositivos…',
  searchModels: 'Buscar modelo',
  setUpLight: 'Vamos a configurar tu luz',
  setUpLightHint: 'Unos pasos cortos y brillará con los colores correctos. Tenla a la vista.',
  timeoutExitAndTryAgain: 'Se ha acabado el tiempo. ¡Sal e inténtalo de nuevo!',
  // Prints the number and chooses the noun by a strict comparison with 1, with no plural helper
  // involved: 1 gives «1 segundo», while 0 and 30 give «0 segundos» and «30 segundos». The value
  // is not rounded, so a fraction would be shown in full and take the plural.
  tryAgainIn: (seconds) =>
    `Demasiados intentos fallidos. Inténtalo de nuevo en ${seconds} ${seconds === 1 ? 'segundo' : 'segundos'}.`,
  validationSucceeded: 'Verificación correcta',
  verificationFailed: '¡La verificación ha fallado!',
  // The text sends the user to a button by its label, so buttonName has to be the same words the
  // button shows on screen, in the same language.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Para esto hay que comprobar que tienes el dispositivo. Toca «${buttonName}» abajo y reinícialo una vez dentro del tiempo indicado.`,
  verifying: 'Verificando…',
  verifyTheDevice: 'Verifica el dispositivo',
  waitForDevicePasswordReset: 'Esperando a que se restablezca la contraseña…',
  wifiController: 'Controlador Wi-Fi',
};
