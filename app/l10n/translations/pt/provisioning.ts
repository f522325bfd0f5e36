/*
 * Gives the Portuguese wording for joining a device to Wi-Fi. Two routes are described, Bluetooth
 * and the device's own access point, each with its button press and indicator colour. The two
 * access point instructions are functions, because network prefix and password are known only when
 * they're shown.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * The button instructions tie a long press of over 5 seconds and a blinking green light to
 * Bluetooth, and a short press and a blue light to the access point. Swapping them would send the
 * user down the wrong route.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Segure o botão “AP/STA” do dispositivo por mais de 5 segundos, até o indicador verde piscar: o dispositivo está pronto para configurar a rede (por Bluetooth).',
  apStaShortPressApMode:
    'Pressione rapidamente o botão “AP/STA” do dispositivo. Quando o indicador azul acender, o dispositivo está pronto para configurar a rede (por AP).',
  chooseWifi: 'Escolha a rede Wi-Fi',
  configureToCurrentNetwork: 'Conectar à rede atual:',
  // For the case where the app runs on a computer, which must itself join the device's network.
  // The prefix "AB" shows as “AB_xxx”, since "_xxx" is fixed text and not a value.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Por Bluetooth é mais fácil. Se não, conecte o computador em que o Corvalo funciona ao Wi-Fi “${ssidPrefix}_xxx” (a senha é ${password}). Depois, aqui continua sozinho.`,
  connected: 'Conectado',
  // Here the phone joins the network, and the user has to return to the app afterwards to go on.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conecte o Wi-Fi do seu telefone ao ponto de acesso do dispositivo, “${ssidPrefix}_xxx” (a senha é ${password}), e volte para o “Corvalo”.`,
  connectToDeviceHotspot: 'Conecte-se ao ponto de acesso do dispositivo',
  connectToHotspotFirst: 'Conecte-se primeiro ao ponto de acesso do dispositivo.',
  deviceNetworkStatus: 'Estado da rede do dispositivo',
  deviceOnlySupports24GhzWifi: 'Este dispositivo só é compatível com Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Digite a senha do Wi-Fi',
  exitWifiConfigurationConfirm:
    'Se você sair da configuração do Wi-Fi, não poderá usar as funções online. Quer mesmo sair?',
  hotspotWithoutCable:
    'Se esse computador não tiver cabo de rede, abra o Corvalo no próprio computador para esta etapa.',
  later: 'Mais tarde',
  notConnected: 'Não conectado',
  notSignedInLocalControlOnly:
    'Você não entrou na sua conta. Depois de configurado, o dispositivo só poderá ser controlado na rede local, não pela nuvem nem por um assistente de voz',
  reconfigure: 'Reconfigurar',
  setWifi: 'Configurar Wi-Fi',
  setUpOverBluetooth: 'Configurar por Bluetooth',
  setUpOverHotspot: 'Configurar pelo ponto de acesso dele',
  useBluetooth: 'Usar Bluetooth',
  useHotspot: 'Sem Bluetooth',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Configurar Wi-Fi',
  wifiConnectionFailed: 'A conexão Wi-Fi falhou',
  wifiNotJoinedHint: 'Confira a senha e se o roteador está perto, e tente de novo.',
  wifiNetwork: 'Rede Wi-Fi',
};
