/*
 * European Portuguese texts that lead through putting a device on Wi-Fi, over Bluetooth or over
 * the device's own hotspot. Only the two hotspot instructions take values; the others are fixed,
 * including the button and indicator descriptions.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Mantenha premido o botão “AP/STA” do dispositivo durante mais de 5 segundos, até o indicador verde piscar: o dispositivo está pronto para configurar a rede (por Bluetooth).',
  apStaShortPressApMode:
    'Prima brevemente o botão “AP/STA” do dispositivo. Quando o indicador azul acender, o dispositivo está pronto para configurar a rede (por AP).',
  // Both values come in one object, so they are matched by name and cannot be swapped by position.
  // The "_xxx" is literal text standing for the rest of the network name: a prefix of "Lamp" is
  // shown as “Lamp_xxx”.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Por Bluetooth é mais fácil. Se não, conecte o computador em que o Corvalo funciona ao Wi-Fi “${ssidPrefix}_xxx” (a palavra-passe é ${password}). Depois, aqui continua sozinho.`,
  // Needs the same two values as connectComputerToHotspot, but addresses the phone's Wi-Fi.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Conecte o Wi-Fi do seu telemóvel ao ponto de acesso do dispositivo, “${ssidPrefix}_xxx” (a palavra-passe é ${password}), e volte ao “Corvalo”.`,
  deviceOnlySupports24GhzWifi: 'Este dispositivo só suporta Wi-Fi de 2,4 GHz.',
  enterWifiPassword: 'Introduza a palavra-passe do Wi-Fi',
  exitWifiConfigurationConfirm:
    'Se sair da configuração do Wi-Fi, não poderá usar as funções online. Quer mesmo sair?',
  hotspotWithoutCable:
    'Se esse computador não tiver cabo de rede, abra o Corvalo no próprio computador para este passo.',
  notSignedInLocalControlOnly:
    'Não iniciou sessão. Depois de configurado, o dispositivo só poderá ser controlado na rede local, não pela nuvem nem com um assistente de voz',
  setUpOverHotspot: 'Configurar pelo seu ponto de acesso',
  wifiConnectionFailed: 'A ligação Wi-Fi falhou',
  wifiNotJoinedHint: 'Veja se a palavra-passe está certa e o router está perto, e tente novamente.',
};
