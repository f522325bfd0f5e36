/*
 * Dutch texts for creating, changing and deleting light groups. Where a count would change the
 * grammar, the text either goes through the plural helper or puts the number after a colon, so
 * that the words around it stay the same.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

/**
 * Made once at module load; deleteSelectedGroups is its only user.
 */
const plural = pluralRules('nl');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Kies er minstens ${fewest}`,
  chooseBetween: ({ fewest, most }) => `Kies er ${fewest} tot ${most}`,
  chooseDevicesOf: (modelName) => `${modelName}-apparaten kiezen`,
  couldNotJoin: (names) =>
    `Niet bereikbaar en dus niet in de groep: ${names}. Voeg ze toe zodra ze er zijn.`,
  createAgain: 'Opnieuw maken',
  // A count of 1 gives the singular question without a number, and 3 gives "De 3 geselecteerde
  // groepen verwijderen?".
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'De geselecteerde groep verwijderen?',
      other: `De ${count} geselecteerde groepen verwijderen?`,
    }),
  devicesFailedToAdd: (count) => `Toevoegen mislukt: ${count}`,
  // The numbers follow their labels, so 1 and 4 need no different wording. With count 3 and failed
  // 1 it reads "In de groep: 3, mislukt: 1."
  devicesGroupedResult: ({ count, failed }) => `Klaar. In de groep: ${count}, mislukt: ${failed}.`,
  enterGroupName: 'Vul een groepsnaam in',
  failedToCreateDeviceGroup: 'Groep maken is mislukt.',
  groupDeletedElsewhere:
    'Deze groep is op een andere telefoon verwijderd. Opnieuw maken met de gekozen lampen?',
  groupNameCannotBeBlank: 'De groep heeft een naam nodig!',
  hideOffline: 'Offline verbergen',
  // Warns that a light out of reach keeps switching with the group until it is back, so removal
  // does not take effect at once.
  leavesGroupLater: (names) =>
    `Niet bereikbaar: ${names}. Tot ze terug zijn, schakelen ze nog mee met de groep. Toch verwijderen?`,
  noDevicesOf: (modelName) => `Geen ${modelName}-apparaten`,
  noModelsSupportGrouping: 'Geen van je modellen kan in een groep',
  removeDeviceFromGroupConfirm: (deviceName) => `"${deviceName}" uit de apparaatgroep verwijderen?`,
  secondLightMissing: 'Er ontbreekt een tweede lamp',
  secondLightMissingHint: 'Een groep heeft minstens twee lampen van hetzelfde model.',
  selectDeviceType: 'Kies een soort apparaat',
  setNameForNewGroup: 'Geef de nieuwe groep een naam',
  singleOption: '  (één keuze)',
};
