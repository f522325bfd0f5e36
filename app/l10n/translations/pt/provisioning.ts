import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Segure o botão “AP/STA” do dispositivo por mais de 5 segundos, até o indicador verde piscar: o dispositivo está pronto para configurar a rede (por Bluetooth).',
  apStaShortPressApMode:
    'Pressione rapidamente o botão “AP/STA” do dispositivo. Quando o indicador azul acender, o dispositivo está pronto para configurar a rede (por AP).',
  chooseWifi: 'Escolha a rede Wi-Fi',
  cloudConnection: 'Conexão com a nuvem',
  cloudConnectionAvailable: 'A conexão com a nuvem está disponível',
  cloudConnectionLostTips:
    'A conexão com a nuvem caiu:\n1. Veja se a rede está funcionando\n2. Veja se o dispositivo não está longe demais do ponto de acesso Wi-Fi\n3. Tente atualizar o dispositivo para a versão mais recente\n4. Tente reiniciar o dispositivo\n5. Tente configurar a rede de novo',
  configureToCurrentNetwork: 'Conectar à rede atual:',
  connected: 'Conectado',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conecte o Wi-Fi do seu telefone ao ponto de acesso do dispositivo, “${ssidPrefix}_xxx” (a senha é ${password}), e volte para o “Corvalo”.`,
  connectToDeviceHotspot: 'Conecte-se ao ponto de acesso do dispositivo',
  connectToHotspotFirst: 'Conecte-se primeiro ao ponto de acesso do dispositivo.',
  controllerNotBoundToAccount:
    'O controlador não está vinculado à sua conta. Para controlá-lo pela nuvem ou com um assistente de voz, configure a rede dele de novo',
  deviceConnectedToCloud: 'O dispositivo se conectou à nuvem',
  deviceNetworkStatus: 'Estado da rede do dispositivo',
  deviceNotConnectedToNetworkYet: 'O dispositivo ainda não está conectado a uma rede',
  deviceOnlySupports24GhzWifi: 'Este dispositivo só é compatível com Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Digite a senha do Wi-Fi',
  exitWifiConfigurationConfirm:
    'Se você sair da configuração do Wi-Fi, não poderá usar as funções online. Quer mesmo sair?',
  failedToConnectToWifiTips:
    'Não foi possível conectar ao Wi-Fi:\n1. Veja se o dispositivo não está longe demais do ponto de acesso Wi-Fi\n2. Veja se o roteador não atingiu o limite de dispositivos\n3. Veja se o roteador não está bloqueando o dispositivo\n4. Veja se o dispositivo recebe energia suficiente\n5. Tente atualizar o dispositivo para a versão mais recente\n6. Tente reiniciar o dispositivo\n7. Tente configurar a rede de novo',
  later: 'Mais tarde',
  notConnected: 'Não conectado',
  notSignedInCloudControlUnavailable:
    'Você não entrou na sua conta. A nuvem e os assistentes de voz não estão disponíveis',
  notSignedInLocalControlOnly:
    'Você não entrou na sua conta. Depois de configurado, o dispositivo só poderá ser controlado na rede local, não pela nuvem nem por um assistente de voz',
  reconfigure: 'Reconfigurar',
  setWifi: 'Configurar Wi-Fi',
  setUpOverBluetooth: 'Configurar por Bluetooth',
  setUpOverHotspot: 'Configurar pelo ponto de acesso dele',
  successfullyConnectedToWifi: (ssid) => `Conectado à rede Wi-Fi: ${ssid}`,
  useBluetooth: 'Usar Bluetooth',
  useHotspot: 'Sem Bluetooth',
  wifiConfiguration: 'Configurar Wi-Fi',
  wifiConnected: 'Wi-Fi conectado',
  wifiConnectionFailed: 'A conexão Wi-Fi falhou',
  wifiNotConnected: 'Wi-Fi não conectado',
  wifiNotJoinedHint: 'Confira a senha e se o roteador está perto, e tente de novo.',
  wifiNetwork: 'Rede Wi-Fi',
};
