/*
 * European Portuguese texts for groups of lights, with names and counts inserted.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  couldNotJoin: (names) =>
    `Sem resposta de ${names}. Pode adicionar ao grupo mais tarde o que falta.`,
  // One group is asked about without a number; 2 gives "Eliminar os 2 grupos selecionados?".
  deleteSelectedGroups: (count) =>
    count === 1 ? 'Eliminar o grupo selecionado?' : `Eliminar os ${count} grupos selecionados?`,
  enterGroupName: 'Introduza o nome do grupo',
  groupDeletedElsewhere:
    'Este grupo foi eliminado noutro telemóvel. Criar de novo com as luzes escolhidas?',
  // An unreachable light keeps following the group until it reconnects.
  leavesGroupLater: (names) =>
    `Sem resposta de ${names}. Até a ligação voltar, continua a ligar e desligar com o grupo. Remover mesmo assim?`,
};
