import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Mantenha premido o botão “AP/STA” do dispositivo durante mais de 5 segundos, até o indicador verde piscar: o dispositivo está pronto para configurar a rede (por Bluetooth).',
  apStaShortPressApMode:
    'Prima brevemente o botão “AP/STA” do dispositivo. Quando o indicador azul acender, o dispositivo está pronto para configurar a rede (por AP).',
  cloudConnection: 'Ligação à nuvem',
  cloudConnectionAvailable: 'A ligação à nuvem está disponível',
  cloudConnectionLostTips:
    'A ligação à nuvem perdeu-se:\n1. Veja se a rede está a funcionar\n2. Veja se o dispositivo não está demasiado longe do ponto de acesso Wi-Fi\n3. Tente atualizar o dispositivo para a versão mais recente\n4. Tente reiniciar o dispositivo\n5. Tente configurar a rede novamente',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conecte o Wi-Fi do seu telemóvel ao ponto de acesso do dispositivo, “${ssidPrefix}_xxx” (a palavra-passe é ${password}), e volte ao “Corvalo”.`,
  controllerNotBoundToAccount:
    'O controlador não está associado à sua conta. Para o controlar pela nuvem ou com um assistente de voz, configure a rede novamente',
  deviceConnectedToCloud: 'O dispositivo conectou-se à nuvem',
  deviceOnlySupports24GhzWifi: 'Este dispositivo só suporta Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Introduza a palavra-passe do Wi-Fi',
  exitWifiConfigurationConfirm:
    'Se sair da configuração do Wi-Fi, não poderá usar as funções online. Quer mesmo sair?',
  failedToConnectToWifiTips:
    'Não foi possível conectar ao Wi-Fi:\n1. Veja se o dispositivo não está demasiado longe do ponto de acesso Wi-Fi\n2. Veja se o router não atingiu o limite de dispositivos\n3. Veja se o router não está a bloquear o dispositivo\n4. Veja se o dispositivo recebe energia suficiente\n5. Tente atualizar o dispositivo para a versão mais recente\n6. Tente reiniciar o dispositivo\n7. Tente configurar a rede novamente',
  notSignedInCloudControlUnavailable:
    'Não iniciou sessão. A nuvem e os assistentes de voz não estão disponíveis',
  notSignedInLocalControlOnly:
    'Não iniciou sessão. Depois de configurado, o dispositivo só poderá ser controlado na rede local, não pela nuvem nem com um assistente de voz',
  setUpOverHotspot: 'Configurar pelo seu ponto de acesso',
  wifiConnectionFailed: 'A ligação Wi-Fi falhou',
  wifiNotJoinedHint: 'Veja se a palavra-passe está certa e o router está perto, e tente novamente.',
};
