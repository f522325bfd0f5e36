/*
 * Covers group handling in Swedish, from picking devices and naming the group to deleting it or
 * removing a light. The plural helper, fixed to Swedish at load, is needed only by
 * deleteSelectedGroups, since the other numbers are not followed by a noun. singleOption starts
 * with two spaces that belong to the text.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('sv');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Välj minst ${fewest}`,
  chooseBetween: ({ fewest, most }) => `Välj ${fewest} till ${most}`,
  // The hyphen joins the model name to "enheter" as a Swedish compound: "X1" gives "Välj
  // X1-enheter".
  chooseDevicesOf: (modelName) => `Välj ${modelName}-enheter`,
  couldNotJoin: (names) =>
    `Kunde inte nås och är inte med: ${names}. Lägg till dem när de finns där.`,
  createAgain: 'Skapa igen',
  // The form for one leaves the number out; 4 gives "Radera de 4 valda grupperna?".
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Radera den valda gruppen?',
      other: `Radera de ${count} valda grupperna?`,
    }),
  devicesFailedToAdd: (count) => `Kunde inte läggas till: ${count}`,
  devicesGroupedResult: ({ count, failed }) =>
    `Klart. I gruppen: ${count}, misslyckade: ${failed}.`,
  enterGroupName: 'Ange ett gruppnamn',
  failedToCreateDeviceGroup: 'Det gick inte att skapa gruppen.',
  groupDeletedElsewhere:
    'Gruppen raderades på en annan telefon. Skapa den igen med de valda lamporna?',
  groupNameCannotBeBlank: 'Gruppen behöver ett namn!',
  hideOffline: 'Dölj offline',
  leavesGroupLater: (names) =>
    `Kan inte nås: ${names}. Tills de är tillbaka tänds och släcks de fortfarande med gruppen. Ta bort ändå?`,
  noDevicesOf: (modelName) => `Inga ${modelName}-enheter`,
  noModelsSupportGrouping: 'Ingen av dina modeller kan grupperas',
  removeDeviceFromGroupConfirm: (deviceName) => `Ta bort ”${deviceName}” från enhetsgruppen?`,
  secondLightMissing: 'En andra lampa saknas',
  secondLightMissingHint: 'En grupp har minst två lampor av samma modell.',
  selectDeviceType: 'Välj typ av enhet',
  setNameForNewGroup: 'Ge den nya gruppen ett namn',
  singleOption: '  (ett val)',
};
