/*
 * Gives the Portuguese wording for creating, changing and deleting groups of lights. Functions
 * insert limits, counts and names, and fixed strings cover the prompts and errors that need none.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  // The lower limit comes from the caller, unlike the "pelo menos duas" fixed in
  // secondLightMissingHint.
  chooseAtLeast: (fewest) => `Escolha pelo menos ${fewest}`,
  // Both limits are inserted in the order given: 2 and 8 read "Escolha de 2 a 8".
  chooseBetween: ({ fewest, most }) => `Escolha de ${fewest} a ${most}`,
  chooseDevicesOf: (modelName) => `Escolha dispositivos ${modelName}`,
  // The names go in as one piece, so any separators between them must already be there.
  couldNotJoin: (names) =>
    `Sem resposta de ${names}. Você pode adicionar ao grupo mais tarde o que falta.`,
  createAgain: 'Criar de novo',
  // One group gets a sentence without a number; 3 gives "Excluir os 3 grupos selecionados?", and 0
  // would take the plural too.
  deleteSelectedGroups: (count) =>
    count === 1 ? 'Excluir o grupo selecionado?' : `Excluir os ${count} grupos selecionados?`,
  // Putting the number after a colon avoids a singular and a plural form.
  devicesFailedToAdd: (count) => `Não foi possível adicionar: ${count}`,
  // Both counts follow colons for the same reason, so 0 failures still reads correctly.
  devicesGroupedResult: ({ count, failed }) => `Pronto. No grupo: ${count}; com falha: ${failed}.`,
  enterGroupName: 'Digite o nome do grupo',
  failedToCreateDeviceGroup: 'Não foi possível criar o grupo de dispositivos.',
  groupDeletedElsewhere:
    'Este grupo foi excluído em outro telefone. Criar de novo com as luzes escolhidas?',
  groupNameCannotBeBlank: 'O grupo precisa de um nome!',
  hideOffline: 'Ocultar offline',
  // Warns that a light which didn't answer still obeys the group until it's reachable again, then
  // asks whether to remove it anyway.
  leavesGroupLater: (names) =>
    `Sem resposta de ${names}. Até a conexão voltar, ainda vai ligar e desligar com o grupo. Remover mesmo assim?`,
  noDevicesOf: (modelName) => `Nenhum dispositivo ${modelName}`,
  noModelsSupportGrouping: 'Nenhum modelo pode ser agrupado',
  removeDeviceFromGroupConfirm: (deviceName) => `Remover "${deviceName}" do grupo de dispositivos?`,
  secondLightMissing: 'Falta uma segunda luz',
  secondLightMissingHint: 'Um grupo tem pelo menos duas luzes do mesmo modelo.',
  selectDeviceType: 'Escolha um tipo de dispositivo',
  setNameForNewGroup: 'Dê um nome ao novo grupo',
  singleOption: '  (só um)',
};
