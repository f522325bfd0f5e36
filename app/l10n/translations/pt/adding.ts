/*
 * Gives the Portuguese wording for adding a light: searching nearby, connecting, checking or
 * resetting the password, and working out the strip type and colour order. Fixed strings cover the
 * steps that need no data, and small functions insert a device name, a count or a number of
 * seconds. The functions keep no state, so the same arguments give the same sentence.
 */
import type { adding as english } from '../../en/adding';

/**
 * Some facts are written into the sentences themselves, such as the four digits of a new password
 * or the 3 seconds the power button is held. If the behaviour they describe changes, these strings
 * have to change with it.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Adicionando dispositivo…',
  // The name is inserted as it comes, so an empty one would leave "Adicionar " with a trailing
  // space.
  addLight: (name) => `Adicionar ${name}`,
  allGroupDevicesOffline: 'Todos os dispositivos do grupo estão offline',
  btController: 'Controlador BT',
  channelsOfPixelHint:
    'Se as cores correrem pela fita em vez de aparecer uma só, escolha o outro número.',
  colorOrderHint:
    'A sua luz mostra uma cor após a outra. Diga qual você vê, e todas as cores ficarão certas.',
  configurationComplete: 'Configuração concluída',
  configurationFailed: 'A configuração falhou!',
  configureTheDevice: 'Configure o dispositivo',
  configuring: 'Configurando…',
  // Describes work still running, hence the ellipsis; connectionFailed and deviceConnected word
  // the two outcomes.
  connectingToDevice: (deviceName) => `Conectando a ${deviceName}…`,
  connectionFailed: 'A conexão falhou!',
  connectTheDevice: 'Conecte o dispositivo',
  deviceAddedSuccessfully: 'O dispositivo foi adicionado. Experimente!',
  deviceCategory: 'Tipo de dispositivo',
  deviceConnected: 'Dispositivo conectado',
  deviceModelNotSupportedYet: 'Este modelo ainda não é compatível!',
  // Names the device that was looked for; deviceNotFoundEnsureRestarted is the version without a
  // name, which asks about the restart instead.
  deviceNameNotFound: (name) => `Dispositivo ${name} não encontrado`,
  deviceNotFoundEnsureRestarted: 'Dispositivo não encontrado. Verifique se ele foi reiniciado!',
  devicePasswordHint: 'Digite a senha dele para controlá-lo.',
  ledKit: 'Kit de LED',
  lightAdded: (name) => `${name} foi adicionado`,
  lightTypeHint:
    'Veja as letras na sua fita. D ou DIN: ela tem pixels, cada um com a sua cor. R, G, B ou W: ela acende toda igual.',
  manually: 'Manualmente',
  modelNameHint: 'O nome está na etiqueta do controlador.',
  newDevicePasswordHint: 'Quem quiser controlar esta luz terá de digitar estes quatro números.',
  noDevicesNearComputerHint:
    'Ligue o controlador perto do computador em que o Corvalo funciona e procure de novo.',
  noNearbyDevicesFound: 'Nenhum dispositivo por perto',
  noNearbyDevicesHint: 'Ligue o controlador, aproxime o telefone e procure de novo.',
  passwordNeedsBluetooth: 'A senha dele só pode ser alterada por Bluetooth.',
  passwordResetTimedOut: 'O tempo para redefinir a senha acabou. Tente de novo!',
  pressAndHoldPowerButtonToResetPassword:
    'Para redefinir a senha, mantenha o botão liga/desliga pressionado por 3 segundos, até o indicador parar de piscar e ficar aceso.',
  // Worded for several devices, so 3 gives "Remover os 3 dispositivos selecionados?". The question
  // about a single device is removeThisDevice.
  removeSelectedDevices: (count) => `Remover os ${count} dispositivos selecionados?`,
  removeThisDevice: 'Remover este dispositivo?',
  searchAgain: 'Procurar de novo',
  searchComplete: 'Busca concluída!',
  searchingHint: 'As suas luzes precisam de energia. Fique com o telefone perto delas.',
  searchingNearComputerHint:
    'As suas luzes precisam de energia e de estar perto do computador em que o Corvalo funciona.',
  // The counterpart with a name to searchingNearbyDevices, for a search after one particular
  // thing.
  searchingName: (name) => `Procurando ${name}…`,
  searchingNearbyDevices: 'Procurando dispositivos…',
  searchModels: 'Buscar modelo',
  setUpLight: 'Vamos configurar a sua luz',
  setUpLightHint: 'Alguns passos rápidos, e ela brilha nas cores certas. Fique de olho nela.',
  timeoutExitAndTryAgain: 'O tempo acabou. Saia e tente de novo!',
  // Just the value 1 takes the singular: 1 gives "1 segundo", while 30 gives "30 segundos" and 0
  // gives "0 segundos". The number isn't rounded here, so a fraction would show up in the
  // sentence.
  tryAgainIn: (seconds) =>
    `Muitas tentativas erradas. Tente de novo em ${seconds} ${seconds === 1 ? 'segundo' : 'segundos'}.`,
  validationSucceeded: 'Verificação concluída',
  verificationFailed: 'A verificação falhou!',
  // The user is told to tap the button with this label, so buttonName has to match the text shown
  // on that button. The restart must then fall within the time limit, whose length the sentence
  // doesn't state.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Para isso, é preciso confirmar que você está com o dispositivo. Toque em “${buttonName}” abaixo e reinicie-o uma vez dentro do tempo indicado.`,
  verifying: 'Verificando…',
  verifyTheDevice: 'Verifique o dispositivo',
  waitForDevicePasswordReset: 'Aguardando a redefinição da senha…',
  wifiController: 'Controlador Wi-Fi',
};
