/*
 * European Portuguese texts about a light's connection, cloud account and firmware state. Fixed
 * texts are plain strings, while those that mention a light, a phone or a count are functions that
 * build the sentence on each call. In the two long Wi-Fi and cloud tips the step numbers are typed
 * into one string and parted by \n, so adding a step means renumbering by hand.
 */
import type { lights as english } from '../../en/lights';

/**
 * Partial makes each key optional, so leaving one out still compiles, but a key the English table
 * lacks is rejected.
 */
export const lights: Partial<typeof english> = {
  accountHearsLater:
    'A sua conta ainda não sabe da luz. A aplicação avisa assim que a nuvem responder.',
  cantJoinMeshHint:
    'Quem gere o programa desta app tem de configurar o segredo que o fabricante fornece para luzes novas.',
  cloudConnection: 'Ligação à nuvem',
  cloudConnectionAvailable: 'A ligação à nuvem está disponível',
  cloudConnectionLostTips:
    'A ligação à nuvem perdeu-se:\n1. Veja se a rede está a funcionar\n2. Veja se o dispositivo não está demasiado longe do ponto de acesso Wi-Fi\n3. Tente atualizar o dispositivo para a versão mais recente\n4. Tente reiniciar o dispositivo\n5. Tente configurar a rede novamente',
  controllerNotBoundToAccount:
    'O controlador não está associado à sua conta. Para o controlar pela nuvem ou com um assistente de voz, configure a rede novamente',
  deviceConnectedToCloud: 'O dispositivo conectou-se à nuvem',
  deviceInUse: (name) => `${name} está a ser usado`,
  // Takes the phone that holds the light, not the light's own name as deviceInUse does.
  deviceInUseHint: (phone) =>
    `Outro telemóvel está a usá-lo agora: ${phone}. Poderá usá-lo assim que ficar livre.`,
  deviceIsUpdating: (name) => `${name} está a receber um novo firmware`,
  deviceIsUpdatingHint: 'Demora alguns minutos. Poderá usá-lo assim que terminar.',
  deviceRefuses: (name) => `${name} recusa a ligação`,
  // The number stands after a colon so no noun has to agree with it: 1 gives "Sem ligação: 1" and
  // 5 gives "Sem ligação: 5".
  devicesDisconnected: (count) => `Sem ligação: ${count}`,
  deviceUnreachableHint: 'Veja se tem energia e está perto, e tente novamente.',
  failedToConnectToWifiTips:
    'Não foi possível conectar ao Wi-Fi:\n1. Veja se o dispositivo não está demasiado longe do ponto de acesso Wi-Fi\n2. Veja se o router não atingiu o limite de dispositivos\n3. Veja se o router não está a bloquear o dispositivo\n4. Veja se o dispositivo recebe energia suficiente\n5. Tente atualizar o dispositivo para a versão mais recente\n6. Tente reiniciar o dispositivo\n7. Tente configurar a rede novamente',
  notSignedInCloudControlUnavailable:
    'Não iniciou sessão. A nuvem e os assistentes de voz não estão disponíveis',
  remoteIsAway: 'Prima qualquer botão do comando para o ativar.',
  removedElsewhereHint: 'Outro telemóvel retirou-o da sua conta.',
};
