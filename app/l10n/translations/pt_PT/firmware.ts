/*
 * Gives the European Portuguese wording for firmware updates, from the check and download to a
 * light that hasn't come back.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  checking: 'A verificar…',
  checkingForUpdates: 'A procurar atualizações…',
  downloading: 'A transferir…',
  failedToDownloadFirmware: 'Não foi possível transferir o firmware.',
  firmwareUpdatingDoNotExit: 'O firmware está a ser atualizado. Não feche a app!',
  foundNewFirmwareVersion: 'Há uma nova versão do firmware. Quer vê-la?',
  updating: 'A atualizar…',
  // Says the app is looking for the light, while lightNotBack says that it still doesn't answer.
  lightIsAway: (name) => `À procura de ${name}`,
  // The light can do nothing else until it gets its firmware, so the text asks to leave it
  // powered.
  lightWaitsForFirmware: (name) =>
    `${name} está à espera do firmware e não pode fazer mais nada. Deixe-o ligado e tente novamente.`,
  lightNotBack: (name) =>
    `${name} ainda não responde. Veja se tem energia e está perto, e tente novamente.`,
  firmwareNotForThisChip: 'Esta atualização não pode ser instalada com a app',
  firmwareForUnknownModel: 'A app não conhece este modelo',
  noKeyForFirmware: 'A app não tem a chave do firmware desta luz',
  comeNearerFirst: 'Aproxime-se da luz',
  comeNearerFirstHint: 'Recebe o firmware por Bluetooth, que daqui não lhe chega.',
};
