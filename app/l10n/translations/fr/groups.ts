/*
 * French wording for creating, editing and deleting groups of lights of the same model. Functions
 * insert limits, counts, model names or lists of unreachable lights, and the deletion question
 * uses the French plural rules created at load.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('fr');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Choisissez-en au moins ${fewest}`,
  // Both limits are included: fewest 2 and most 8 give "Choisissez-en de 2 à 8".
  chooseBetween: ({ fewest, most }) => `Choisissez-en de ${fewest} à ${most}`,
  chooseDevicesOf: (modelName) => `Choisir des appareils ${modelName}`,
  couldNotJoin: (names) =>
    `Injoignables, donc pas dans le groupe : ${names}. Ajoutez-les quand ils seront là.`,
  createAgain: 'Recréer',
  // The singular carries no number, so it fits a selection of exactly one group. With 3 the
  // question becomes "Supprimer les 3 groupes sélectionnés ?".
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Supprimer le groupe sélectionné ?',
      other: `Supprimer les ${count} groupes sélectionnés ?`,
    }),
  // A label followed by a number reads the same for 1 or 4, so no plural choice is needed.
  devicesFailedToAdd: (count) => `Ajouts échoués : ${count}`,
  devicesGroupedResult: ({ count, failed }) =>
    `Terminé. Dans le groupe : ${count}, échecs : ${failed}.`,
  enterGroupName: 'Saisissez un nom de groupe',
  failedToCreateDeviceGroup: 'Impossible de créer le groupe.',
  groupDeletedElsewhere:
    'Ce groupe a été supprimé sur un autre téléphone. Le recréer avec les lumières choisies ?',
  groupNameCannotBeBlank: 'Le groupe a besoin d’un nom !',
  hideOffline: 'Masquer hors ligne',
  // Removal isn't immediate for a light out of reach: the text warns that the group keeps
  // switching it until it returns.
  leavesGroupLater: (names) =>
    `Injoignable : ${names}. En attendant son retour, le groupe continuera de l’allumer et de l’éteindre. Retirer quand même ?`,
  noDevicesOf: (modelName) => `Aucun appareil ${modelName}`,
  noModelsSupportGrouping: 'Aucun de vos modèles ne peut être groupé',
  removeDeviceFromGroupConfirm: (deviceName) => `Retirer « ${deviceName} » du groupe d’appareils ?`,
  secondLightMissing: 'Il manque une deuxième lumière',
  secondLightMissingHint: 'Un groupe compte au moins deux lumières du même modèle.',
  selectDeviceType: 'Choisissez un type d’appareil',
  setNameForNewGroup: 'Donnez un nom au nouveau groupe',
  singleOption: '  (un seul choix)',
};
