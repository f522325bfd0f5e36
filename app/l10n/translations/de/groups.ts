/*
 * Holds the German texts for creating, changing and deleting groups of lights. Two functions
 * choose between singular and plural through the shared plural rules; the others insert their
 * values as they come. Texts that take several names expect one readable list, for nothing here
 * joins or shortens it.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('de');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Wähl mindestens ${fewest} aus`,
  // Both limits are part of the choice: fewest 2 and most 8 give "Wähl 2 bis 8 aus".
  chooseBetween: ({ fewest, most }) => `Wähl ${fewest} bis ${most} aus`,
  chooseDevicesOf: (modelName) => `${modelName}-Geräte auswählen`,
  couldNotJoin: (names) =>
    `Nicht erreichbar und deshalb nicht dabei: ${names}. Füg sie hinzu, sobald sie da sind.`,
  createAgain: 'Neu anlegen',
  // The singular drops the number: 1 gives "Die ausgewählte Gruppe löschen?", 3 gives "Die 3
  // ausgewählten Gruppen löschen?". A count of 0 would ask about "0 ausgewählten Gruppen", so the
  // question makes sense only with a selection.
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Die ausgewählte Gruppe löschen?',
      other: `Die ${count} ausgewählten Gruppen löschen?`,
    }),
  // After "von" German needs the dative, "Geräten", so the "Geräte" of countDevices in the car
  // texts wouldn't fit here.
  devicesFailedToAdd: (count) =>
    plural(count, {
      one: 'Hinzufügen von 1 Gerät fehlgeschlagen',
      other: `Hinzufügen von ${count} Geräten fehlgeschlagen`,
    }),
  // Numbers behind colons need no plural form: 3 and 1 give "In der Gruppe: 3, fehlgeschlagen: 1."
  devicesGroupedResult: ({ count, failed }) =>
    `Fertig. In der Gruppe: ${count}, fehlgeschlagen: ${failed}.`,
  enterGroupName: 'Namen der Gruppe eingeben',
  failedToCreateDeviceGroup: 'Gruppe konnte nicht erstellt werden.',
  groupDeletedElsewhere:
    'Diese Gruppe wurde auf einem anderen Handy gelöscht. Mit den gewählten Lichtern neu anlegen?',
  groupNameCannotBeBlank: 'Die Gruppe braucht einen Namen!',
  hideOffline: 'Offline ausblenden',
  leavesGroupLater: (names) =>
    `Nicht erreichbar: ${names}. Bis sie zurück sind, schalten sie weiter mit der Gruppe. Trotzdem entfernen?`,
  noDevicesOf: (modelName) => `Keine ${modelName}-Geräte`,
  noModelsSupportGrouping: 'Keins deiner Modelle lässt sich gruppieren',
  removeDeviceFromGroupConfirm: (deviceName) => `„${deviceName}“ aus der Gerätegruppe entfernen?`,
  secondLightMissing: 'Es fehlt ein zweites Licht',
  secondLightMissingHint: 'Eine Gruppe hat mindestens zwei Lichter desselben Modells.',
  selectDeviceType: 'Geräteart wählen',
  setNameForNewGroup: 'Gib der neuen Gruppe einen Namen',
  singleOption: '  (nur eine möglich)',
};
