/*
 * Gives the Portuguese wording for a light's page: how it's connected, why it can't be reached or
 * used just now, its cloud and Wi-Fi state, and some colour and menu labels. Several problems come
 * as a title that names the light and a hint that tells the user what to do. The two long
 * troubleshooting texts are numbered lists held in one string, with line breaks inside.
 */
import type { lights as english } from '../../en/lights';

/**
 * The "\n" in cloudConnectionLostTips and failedToConnectToWifiTips parts the numbered steps, so
 * whatever displays them has to keep line breaks or the steps run together. The step numbers are
 * typed by hand; adding a step in the middle means renumbering those after it.
 */
export const lights: Partial<typeof english> = {
  backToHomePage: 'Voltar ao início',
  backward: 'Para trás',
  blue: 'Azul',
  // Title for cantJoinMeshHint, which points to whoever runs the app's program instead of the
  // light's user.
  cantJoinMesh: (name) => `${name} não pode entrar na sua rede Mesh`,
  cantJoinMeshHint:
    'Quem administra o programa deste app precisa configurar o segredo que o fabricante fornece para luzes novas.',
  cloudConnection: 'Conexão com a nuvem',
  cloudConnectionAvailable: 'A conexão com a nuvem está disponível',
  cloudConnectionLostTips:
    'A conexão com a nuvem caiu:\n1. Veja se a rede está funcionando\n2. Veja se o dispositivo não está longe demais do ponto de acesso Wi-Fi\n3. Tente atualizar o dispositivo para a versão mais recente\n4. Tente reiniciar o dispositivo\n5. Tente configurar a rede de novo',
  connectedOverBluetooth: 'Conectado por Bluetooth',
  connectedOverInternet: 'Conectado pela internet',
  connectedOverMesh: 'Conectado pela rede Mesh',
  connectedOverWifi: 'Conectado por Wi-Fi',
  controllerNotBoundToAccount:
    'O controlador não está vinculado à sua conta. Para controlá-lo pela nuvem ou com um assistente de voz, configure a rede dele de novo',
  creative: 'Criar',
  deviceConnectedToCloud: 'O dispositivo se conectou à nuvem',
  // Title for deviceInUseHint; this one names the light, the hint names the phone.
  deviceInUse: (name) => `${name} está em uso`,
  // Takes the other phone's name rather than the light's, and says the light can be used once it's
  // free.
  deviceInUseHint: (phone) =>
    `Outro telefone está usando agora: ${phone}. Você poderá usar assim que ficar livre.`,
  // The hint after it speaks of a few minutes without giving a number, so no progress value is
  // needed.
  deviceIsUpdating: (name) => `${name} está recebendo um novo firmware`,
  deviceIsUpdatingHint: 'Isso leva alguns minutos. Você poderá usar assim que terminar.',
  deviceNotConnectedToNetworkYet: 'O dispositivo ainda não está conectado a uma rede',
  // Says the light couldn't prove that it's genuine; the hint asks for a power cycle and another
  // attempt.
  deviceNotGenuine: (name) => `${name} não conseguiu provar que é original`,
  deviceNotGenuineHint: 'Desligue, ligue de novo e tente outra vez.',
  // The light answered but turned the connection down, whereas deviceUnreachable below is for one
  // that doesn't answer.
  deviceRefuses: (name) => `${name} recusa a conexão`,
  // The count after the colon needs no plural form: 1 and 4 read equally well.
  devicesDisconnected: (count) => `Sem conexão: ${count}`,
  deviceUnreachable: (name) => `${name} não responde`,
  deviceUnreachableHint: 'Veja se tem energia e está perto, e tente de novo.',
  doYouWantToDisconnect: 'Quer desconectar?',
  editColor: 'Editar cor',
  failedToConnectToWifiTips:
    'Não foi possível conectar ao Wi-Fi:\n1. Veja se o dispositivo não está longe demais do ponto de acesso Wi-Fi\n2. Veja se o roteador não atingiu o limite de dispositivos\n3. Veja se o roteador não está bloqueando o dispositivo\n4. Veja se o dispositivo recebe energia suficiente\n5. Tente atualizar o dispositivo para a versão mais recente\n6. Tente reiniciar o dispositivo\n7. Tente configurar a rede de novo',
  favorites: 'Favoritos',
  green: 'Verde',
  // The colon and space belong to the translation, so callers pass both parts without punctuation:
  // "Motor" and 2 give "Motor: 2".
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matriz',
  motor: 'Motor',
  newVersion: 'Nova versão',
  notSignedInCloudControlUnavailable:
    'Você não entrou na sua conta. A nuvem e os assistentes de voz não estão disponíveis',
  playlist: 'Lista',
  powerOffRebootAndRetry: 'Desligue o dispositivo, ligue de novo e tente outra vez.',
  red: 'Vermelho',
  // Shows the network name exactly as passed; wifiConnected is the text without one.
  successfullyConnectedToWifi: (ssid) => `Conectado à rede Wi-Fi: ${ssid}`,
  tutorial: 'Tutorial',
  white: 'Branco',
  wifiConnected: 'Wi-Fi conectado',
  wifiNotConnected: 'Wi-Fi não conectado',
};
