import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  couldNotJoin: (names) =>
    `Não foi possível contactar ${names}, por isso ficaram de fora. Adicione-os quando estiverem disponíveis.`,
  deleteSelectedGroups: (count) =>
    count === 1 ? 'Eliminar o grupo selecionado?' : `Eliminar os ${count} grupos selecionados?`,
  devicesDisconnected: (count) => `Sem ligação: ${count}`,
  enterGroupName: 'Introduza o nome do grupo',
};
