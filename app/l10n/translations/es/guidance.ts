/*
 * Gives the Spanish wording for the introduction, for a lost or busy host, for pages that will not
 * open, and for Bluetooth and network advice. A title and the entry of the same name ending in
 * Hint are meant to be shown together, the first saying what happened and the second what to do.
 * Advice differs for the phone and for the computer that runs the app, so the caller has to know
 * which one lacks Bluetooth or a network. The app's name is typed into several strings and does
 * not follow appName from the shell texts.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'La luz al alcance de tu mano',
  introTouchText: 'Elige un color y la habitación seguirá tu dedo.',
  introMusicTitle: 'Efectos que se mueven contigo',
  introMusicText: 'Olas, chispas y fuego al ritmo de tu música.',
  introHomeTitle: 'Toda tu casa en un solo lugar',
  introHomeText: 'Tiras, paneles y lámparas: junta los iguales en un grupo y cámbialos a la vez.',
  hostLost: 'La app ha perdido la conexión',
  hostLostHint: 'Se reconecta sola. Tus luces siguen como están.',
  otherWindowTookOver: 'Corvalo se abrió en otra ventana',
  otherWindowTookOverHint: 'En cada teléfono, solo una ventana a la vez controla tus luces.',
  useHere: 'Usar aquí',
  tooManyPhones: 'Corvalo está en uso en demasiados teléfonos',
  tooManyPhonesHint: 'Ciérralo en uno de ellos y se abrirá aquí solo.',
  startFailed: 'Corvalo aún no puede iniciarse',
  startFailedHint: 'Comprueba que su programa está en marcha en tu equipo e inténtalo de nuevo.',
  storedDataDamaged:
    'Algunos datos guardados de la app estaban dañados y se han perdido. El resto sigue aquí.',
  settingNotKept: 'Algo no se pudo guardar y puede que se olvide. ¿Queda espacio en tu equipo?',
  // The list stands between a colon and a full stop, so it should arrive joined and without
  // closing punctuation.
  startedIncomplete: (parts) =>
    `Estas partes no pudieron iniciarse: ${parts}. El resto de la app funciona.`,
  pageCannotBeOpened: 'No se puede abrir esta página',
  computerWithoutNetworkHint: 'Conecta primero a tu red el equipo en el que funciona Corvalo.',
  noNetworkHint: 'Conecta el teléfono a la misma red Wi-Fi que tus luces.',
  nothingHereYet: 'Aún no hay nada aquí',
  nothingFound: 'No se encontró nada',
  didNotWork: 'No ha funcionado. Inténtalo de nuevo.',
  moveByKeyHint: 'Mantén pulsada la tecla Mayús y pulsa una flecha para moverlo',
  // Reads both numbers from one object and prints them untouched, so position has to be one-based:
  // the second of six gives «Movido al puesto 2 de 6».
  movedTo: (place) => `Movido al puesto ${place.position} de ${place.count}`,
  couldNotLoad: 'No se pudo cargar',
  opensInBrowserOnly: 'Esta página solo se abre en un navegador',
  openInBrowser: 'Abrir en el navegador',
  // Joins two messages, that the light was added and that it can just be switched on and off from
  // here; lightWithoutPage has the second alone.
  newLightWithoutPage: (name) =>
    `Se ha añadido ${name}. Aún no tiene página propia, pero puedes encenderlo y apagarlo aquí.`,
  // Starts with the name as the subject, so it suits one light and not a list.
  lightWithoutPage: (name) =>
    `${name} aún no tiene página propia, pero puedes encenderlo y apagarlo aquí.`,
  noDevicesHint: 'Enciende tu controlador y añádelo aquí.',
  bluetoothOff: 'Bluetooth está desactivado',
  bluetoothOffHint: 'Algunas luces solo se encuentran con él.',
  allowAccess: 'Permitir acceso',
  allowBluetoothOfComputer:
    'Permite que Corvalo use el Bluetooth en los ajustes del equipo en el que funciona.',
  bluetoothOfComputerStaysOff:
    'No se pudo activar el Bluetooth. Prueba en los ajustes del equipo en el que funciona Corvalo.',
  bluetoothStaysOff: 'No se pudo activar el Bluetooth. Prueba en los ajustes de tu teléfono.',
  // The names come before a colon and the verb agrees with «cambio», so one light or several need
  // no different wording.
  changeNotReceived: (names) => `${names}: no ha llegado tu último cambio`,
};
