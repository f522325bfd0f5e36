/*
 * Gives the European Portuguese wording for adding a light: searching, connecting, password entry
 * and reset, and the questions about strip type and colours. It uses the forms of that region,
 * such as "telemóvel", "palavra-passe" and "A procurar" for an action in progress. Functions
 * insert names and the waiting time.
 */
import type { adding as english } from '../../en/adding';

/**
 * Partial allows a table that covers part of the English keys; a misspelt key is still rejected by
 * the compiler.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'A adicionar dispositivo…',
  channelsOfPixelHint:
    'Se as cores correrem pela fita em vez de aparecer só uma, escolha o outro número.',
  colorOrderHint:
    'A sua luz mostra uma cor após a outra. Diga qual vê, e todas as cores ficarão certas.',
  configuring: 'A configurar…',
  // "A conectar" marks an action still running, and the name follows it unchanged.
  connectingToDevice: (deviceName) => `A conectar a ${deviceName}…`,
  connectionFailed: 'A ligação falhou!',
  deviceAddedSuccessfully: 'O dispositivo foi adicionado. Experimente-o!',
  deviceNotFoundEnsureRestarted: 'Dispositivo não encontrado. Verifique se foi reiniciado!',
  devicePasswordHint: 'Introduza a palavra-passe para o controlar.',
  lightTypeHint:
    'Veja as letras na sua fita. D ou DIN: tem pixels, cada um com a sua cor. R, G, B ou W: acende toda por igual.',
  newDevicePasswordHint: 'Quem quiser controlar esta luz terá de introduzir estes quatro números.',
  noDevicesNearComputerHint:
    'Ligue o controlador perto do computador em que o Corvalo funciona e procure novamente.',
  noNearbyDevicesHint: 'Ligue o controlador, aproxime o telemóvel e procure novamente.',
  passwordNeedsBluetooth: 'A palavra-passe só pode ser alterada por Bluetooth.',
  passwordResetTimedOut: 'O tempo para repor a palavra-passe acabou. Tente novamente!',
  pressAndHoldPowerButtonToResetPassword:
    'Para repor a palavra-passe, mantenha o botão de ligar premido durante 3 segundos, até o indicador deixar de piscar e ficar aceso.',
  searchComplete: 'Procura concluída!',
  searchingHint: 'As suas luzes precisam de energia. Mantenha o telemóvel perto delas.',
  // Names what is being looked for; searchingNearbyDevices is the general form.
  searchingName: (name) => `A procurar ${name}…`,
  searchingNearbyDevices: 'A procurar dispositivos…',
  searchModels: 'Procurar modelo',
  setUpLightHint: 'Alguns passos rápidos, e ela brilha nas cores certas. Mantenha-a à vista.',
  timeoutExitAndTryAgain: 'O tempo acabou. Saia e tente novamente!',
  // Chooses the singular for exactly 1: "1 segundo", but "10 segundos" and "0 segundos".
  tryAgainIn: (seconds) =>
    `Demasiadas tentativas erradas. Tente novamente em ${seconds} ${seconds === 1 ? 'segundo' : 'segundos'}.`,
  // The label must be the one on the button below the text, or the user can't find what to tap.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Para isso, é preciso confirmar que tem o dispositivo consigo. Toque em “${buttonName}” em baixo e reinicie-o uma vez dentro do tempo indicado.`,
  verifying: 'A verificar…',
  waitForDevicePasswordReset: 'A aguardar a reposição da palavra-passe…',
};
